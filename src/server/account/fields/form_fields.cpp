/*
 * Builds the input fields of the account forms, all in the colours of one ground. The single `Add`
 * methods can be used alone; `AddForm` puts several of them into lines of one column and stores
 * the references in an `AccountForm`, which later reads and checks them. The order in which
 * children are added matters, because the lines divide their space among the children they have at
 * that moment.
 */
#include "server/account/fields/form_fields.h"

#include "engine/canvas/clip.h"
#include "engine/controls/toggle.h"
#include "engine/storage/settings.h"
#include "engine/text/numbers.h"
#include "server/account/fields/account_form.h"
#include "server/account/page/account_handler.h"
#include "server/account/selector/selector.h"
#include "server/account/selector/selector_field.h"
#include "server/form_lists.h"
#include "shell/kit/field_look.h"
#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"

namespace {

Ref<Object> AddLine(Ref<Object> parent, std::string name) {
    return AddRow(parent, std::move(name), {.size = FIELD_SIZE});
}

/// A line under the fields above it.
Ref<Label> AddNote(Ref<Object> column, std::string name, std::string key, Color color) {
    // The line is 36 high, but the text starts 16 above it, which gives it 52 and draws it closer
    // to the fields it belongs to.
    auto line = column->AddChild(std::move(name), {.size = {0, 36}});
    return AddText(line, "Text", std::move(key), TypeStyle::Caption.Sized(30).Left().In(color),
                   Filling({8, -16, 8, 0}));
}

// Reaches only the children present now, so it has to run after the line has been filled.
void ShareEvenly(Ref<Object> line) {
    for (const Ref<Object>& child : line->Children()) Grow(child);
}

}  // namespace

Ref<InputField> FormFields::AddName(Ref<Object> parent) const {
    return AddField(parent, "NameField", "Profile_Name", {}, {.icon = "account", .ground = ground});
}

Ref<InputField> FormFields::AddEmail(Ref<Object> parent) const {
    return AddField(parent, "EmailField", "Main_Youremail", {}, {"mail", InputField::Content::Email, ground});
}

// Sets both password references of the form, which `AccountForm::PasswordFault` compares.
void FormFields::AddPasswords(Ref<Object> parent, Ref<AccountForm> form) const {
    const FieldOptions options{"lock", InputField::Content::Masked, ground};
    form->password = AddField(parent, "PasswordField", "Profile_Password", {}, options);
    form->re_password = AddField(parent, "RepeatField", "Profile_Repeat", {}, options);
    // Submitting the first password moves on to its repeat.
    form->password->submitted += {form->re_password, &InputField::Select};
    // Passwords that differ can be mended in either field.
    form->password->changed += {form->re_password->Get<FieldLook>(), &FieldLook::SetWrong, false};
}

Ref<Toggle> FormFields::AddEmailMe(Ref<Object> parent) const {
    return AddCheckBox(parent, "EmailMeBox", "Profile_EmailMe", {.size = FIELD_SIZE}, ground);
}

Ref<Selector> FormFields::AddGender(Ref<Object> parent) const {
    auto selector = AddSelector(parent, "GenderSelector", "Profile_Gender", blocker, {"gender", ground});
    // The entries are given here directly, while the list selectors take theirs from files.
    selector->itemStrings = {"Male", "Female"};
    return selector;
}

void FormFields::AddBirthDate(Ref<Object> parent, Ref<AccountForm> form, const std::string& icon) const {
    form->monthSelector = AddSelector(parent, "MonthSelector", "Profile_Month", blocker, {icon, ground});
    for (int month = 1; month <= 12; ++month) {
        // The month goes to `GetMonth` with two digits: 3 becomes "03".
        form->monthSelector->itemStrings.push_back(AccountHandler::GetMonth(Numbers::Format(month, "00")));
    }
    form->yearSelector = AddSelector(parent, "YearSelector", "Profile_Year", blocker, {icon, ground});
    form->yearSelector->b_SetCurrentYear = true;
}

// The list's name gives both the object's name and the key of its caption: a list X makes
// "XSelector" and "Profile_X".
Ref<Selector> FormFields::AddListSelector(Ref<Object> parent, const FormList& list, const std::string& icon,
                                          bool searchable) const {
    const std::string name = list.name;
    auto selector = AddSelector(parent, name + "Selector", "Profile_" + name, blocker, {icon, ground, searchable});
    // The labels that the user sees and the codes behind them come from separate files.
    selector->dataFile = list.LabelFile();
    selector->codeFile = list.CodeFile();
    return selector;
}

Ref<Selector> FormFields::AddEducation(Ref<Object> parent) const {
    return AddListSelector(parent, FormLists::EDUCATIONS, "school", false);
}

Ref<Selector> FormFields::AddJob(Ref<Object> parent) const {
    return AddListSelector(parent, FormLists::OCCUPATIONS, "work", false);
}

Ref<Selector> FormFields::AddCountry(Ref<Object> parent) const {
    return AddListSelector(parent, FormLists::COUNTRIES, "language", true);
}

// The country selector keeps the reference to the city selector, so it has to exist first and gets
// only one city selector at a time.
Ref<Selector> FormFields::AddCity(Ref<Object> parent, Ref<Selector> country) const {
    country->citySelector = AddSelector(parent, "CitySelector", "Profile_City", blocker, {"pin", ground, true});
    country->citySelector->dataFile = FormLists::CITY_FILE;
    // Replaces the selector's text for an empty search with one about cities.
    Localize(country->citySelector->nothingFound->GetBelow<Label>(), "Profile_CityNotFound");
    return country->citySelector;
}

// Leaves `emailMe` and `educaSelector` unset; `AccountForm::Details` then reports false and an
// empty text for them.
Ref<AccountForm> FormFields::AddForm(Ref<Object> parent, std::string name, const Placement& placement,
                                     bool isNewAccount) const {
    auto column = AddColumn(parent, std::move(name), placement, {.alignment = Anchors::Top, .stretch = true});
    auto form = column->Add<AccountForm>();

    auto identity = AddLine(column, "Identity");
    form->userName = AddName(identity);
    form->emailAddress = AddEmail(identity);
    auto passwords = AddLine(column, "Passwords");
    AddPasswords(passwords, form);
    // Only a new account on a server that sends no mail gets this note. Elsewhere `passwordNote`
    // stays empty, which `AccountForm::AfterFrame` checks for. The reference is to the line around
    // the label, so that hiding it hides the line too.
    if (isNewAccount && !Settings::GetBool("server_sends_mail"))
        form->passwordNote =
            AddNote(column, "PasswordNote", "PopUp_Verification_NoMail", ColorsOn(ground).hint)->object->Parent();
    // Starts without a key; `AccountForm::Accept` sets one for each fault. The component is kept
    // rather than the line, whose state `AfterFrame` reaches through the parent.
    form->faultNote = AddNote(column, "FaultNote", "", ColorsOn(ground).wrong)->Get<LocalizeText>();
    // Lower than its text, which reaches into the gaps around it.
    auto caption = column->AddChild("OptionalCaption", {.size = {0, 4}});
    // The insets of -20 above and below make the text 44 high in a line of 4.
    AddText(caption, "Text", "Profile_Optional", TypeStyle::Caption.Sized(30).Left().In(ColorsOn(ground).hint),
            Filling({8, -20, 8, -20}));
    // Shares the caption's line, aligned to the right and starting 240 from the left to leave the
    // caption room. Here the text's own object is kept, not the line, as hiding the line would
    // take the caption along.
    form->birthDateNote = AddText(caption, "BirthDateNote", "Profile_HalfBirthDate",
                                  TypeStyle::Caption.Sized(30).Right().In(ColorsOn(ground).text),
                                  Filling({.left = 240, .top = -20, .right = 8, .bottom = -20}))
                              ->object;
    auto person = AddLine(column, "Person");
    form->genderSelector = AddGender(person);
    // A line within the line: month and year together take the place of one field beside the
    // gender.
    auto birthDate = AddLine(person, "BirthDate");
    AddBirthDate(birthDate, form, "");
    ShareEvenly(birthDate);
    auto last = AddLine(column, "LastLine");
    form->countrySelector = AddCountry(last);
    // An empty second child, so that the country field does not spread over the full width.
    AddColumn(last, "Spare", {.size = FIELD_SIZE}, {.stretch = true});
    // The birth date line is not in this list, as it has been shared out above.
    for (const Ref<Object>& line : {identity, passwords, person, last}) ShareEvenly(line);

    // Together with the link in `AddPasswords`, submitting leads from the name to the address, the
    // password and its repeat.
    form->userName->submitted += {form->emailAddress, &InputField::Select};
    form->emailAddress->submitted += {form->password, &InputField::Select};
    return form;
}

// The row starts inactive, so the caller has to activate it as well as fill in the returned label.
Ref<Label> FormFields::AddParentEmail(Ref<Object> parent) const {
    const GroundColors colors = ColorsOn(ground);
    auto row = parent->AddChild("ParentEmail", {.anchors = Anchors::Fill, .active = false});
    row->Add<Clip>();
    AddText(row, "Caption", "ChildPolicy_ParentEmail", TypeStyle::Caption.Sized(30).Left().In(colors.hint),
            Filling({.top = 4, .bottom = 56}));
    auto address =
        AddLabel(row, "Text", "", TypeStyle::Body.Left().OneLine().In(colors.text), Filling({.top = 48, .bottom = 4}));
    // The address is shown letter for letter, even if it holds signs that rich text would read as
    // markup.
    address->richText = false;
    return address;
}
