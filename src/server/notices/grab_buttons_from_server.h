#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/storage/json.h"

class Label;
class ScrollView;

/// The notice board. It lists the server's notices, which it asks for until they have come once in a run of the app.
class grabButtonsFromServer : public Component {
public:
    enum class noticeTypes { GENERAL, EVENT, RELEASE, MAINTENANCE };

    struct noticeBoard {
        noticeTypes types;
        std::string eventImages;
    };

    std::vector<noticeBoard> noticeCategory;
    /// A button with the children "Title", "Type" with its "Text", and "Date".
    Ref<Object> rowTemplate;
    /// Shown while there is no row. It tells whether that is for want of notices or of a connection.
    Ref<Label> emptyText;
    /// The panel with a notice's text, hidden at first.
    Ref<ScrollView> buttonBoard;
    Ref<Label> buttonBoardText;

    void populateNoticeBoard(const Json& notices);
    /// The place of a type in `noticeCategory`; 0 for one that it lacks.
    int checkType(const std::string& type) const;
    void populateButtonBoard(const std::string& populateText);

    void WhenShown() override;

private:
    Routine Fetch();
    void AddRow(const Json& notice, const std::string& date);
    void Open(int index, const std::string& content);

    static inline bool alreadyPopulated = false;
    /// For the boards of later scenes.
    static inline Json received;

    std::vector<Ref<Object>> grabButton;
};
