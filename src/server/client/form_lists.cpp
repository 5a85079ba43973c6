/*
 * Fetches the label and code lists for the forms, in English and Chinese, and the cities of one
 * country, and keeps each as a text file under `PATH` with its entries joined by a separator.
 * `LoadLists` starts or joins a single `LoadInformation`, which checks the version and then loads
 * the English lists before the Chinese ones. Both languages share one code file, which only the
 * English pass writes. The cities take their own path through `UpdateAllCity`, and `b_cityList`
 * tells when they are ready.
 */
#include "server/form_lists.h"

#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"

namespace {

constexpr size_t CITIES_PER_FRAME = 2000;

// A separator inside an entry would split it in two when the file is read, and shift every entry
// after it.
std::string EntryText(const Json& value) { return Strings::ReplaceAll(TableText(value), FormLists::SEPARATOR, ","); }

void WriteList(const std::string& path, const std::vector<std::string>& entries) {
    Files::WriteUtf16(path, Strings::Join(entries, FormLists::SEPARATOR));
}

// The first `unlabelled` elements of a list give a code but no label. With one of them and three
// elements there are three codes and two labels, and label 0 belongs to code 1.
struct CodedLabels {
    std::vector<std::string> labels;
    std::vector<std::string> codes;
};

/// An element without a label loses its code too, or all later labels would stand beside the wrong one.
CodedLabels ReadList(const Request& reply, const FormList& list) {
    CodedLabels read;
    const Json elements = reply.Failed() ? Json() : ReplyJson(reply);
    for (const Json& element : elements.Items()) {
        if (read.codes.size() >= list.unlabelled) {
            if (!element.Has("label")) continue;
            read.labels.push_back(EntryText(element["label"]));
        }
        read.codes.push_back(EntryText(element["code"]));
    }
    return read;
}

}  // namespace

Routine Profile::LoadInformation() {
    Run step = StartRoutine(
        CheckAppVersion(d_email->m_Data, "gameSettingVersion.dat", Settings::Get("form_lists_version"), false, PATH));
    // Read at once: a log-in that goes on meanwhile checks other versions.
    const bool outdated = b_wrongVersion;
    co_await step;
    // The English lists of a new version delete the Chinese ones, which are then fetched as missing.
    for (bool chinese : {false, true}) {
        step = StartRoutine(LoadLocalizedInformation(chinese, outdated && !chinese));
        co_await step;
    }
}

Run Profile::LoadLists() {
    // Callers that come while the lists load wait for the same run, since two would delete and
    // write the same files.
    if (!listsLoading.IsRunning()) listsLoading = StartRoutine(LoadInformation());
    return listsLoading;
}

Routine Profile::LoadLocalizedInformation(bool b_chinese, bool outdated) {
    const std::string labelPath = PATH + (b_chinese ? FormLists::CHINESE_PREFIX : "");
    const Request::Fields form = {{"lang", b_chinese ? "zh_CN" : "en"}};
    for (const FormList& list : FormLists::ALL) {
        const std::string labelFile = labelPath + list.LabelFile();
        if (!outdated && Files::Exists(labelFile) && Files::Exists(PATH + list.CodeFile())) continue;

        Request reply = http->POST(url, list.api, form, true);
        co_await reply;
        // Without labels, as after a failed reply, the files on the device stay, even outdated
        // ones.
        if (const CodedLabels read = ReadList(reply, list); !read.labels.empty()) {
            if (!b_chinese) {
                // Beside them, the codes and Chinese labels of the former version would be wrong.
                Files::Delete(PATH + list.CodeFile());
                Files::Delete(PATH + FormLists::CHINESE_PREFIX + list.LabelFile());
            }
            // The codes follow last, so an interruption between the two leaves no code file, and
            // the next call fetches the list again.
            WriteList(labelFile, read.labels);
            if (!b_chinese) WriteList(PATH + list.CodeFile(), read.codes);
        } else if (!b_chinese && !Files::Exists(labelFile)) {
            // This writes no code file, and while that is missing, later calls keep asking the
            // server.
            Files::Write(labelFile, Resources::ReadText(list.PackagedCopy()).value_or(""));
        }
    }
    co_await NextFrame();
}

Routine Profile::UpdateAllCity(std::string tmpCode) {
    // A download for the country chosen before could otherwise finish later and overwrite this
    // one's cities.
    StopRoutines<&Profile::LoadCityList>();
    if (tmpCode == FormLists::UNITED_STATES) {
        b_cityList = true;
        co_return;
    }
    Run download = StartRoutine(LoadCityList(tmpCode));
    co_await download;
}

Routine Profile::LoadCityList(std::string country) {
    b_cityList = false;
    const Request::Fields form = {{"lang", "en"}, {"country", country}};
    Request reply = http->POST(url, FormLists::CITY_API, form, true);
    co_await reply;

    const Json cities = ReplyJson(reply);
    std::vector<std::string> labels;
    for (size_t i = 0; i < cities.Items().size(); ++i) {
        if (cities[i].Has("label")) labels.push_back(EntryText(cities[i]["label"]));
        // Pauses at the elements 0, 2000, 4000 and so on, so that a long list doesn't hold up a
        // single frame.
        if (i % CITIES_PER_FRAME == 0) co_await NextFrame();
    }
    if (reply.Text().empty()) {
        // The cities of the country chosen before must not pass for this one's.
        Files::Delete(PATH + FormLists::CITY_FILE);
    } else {
        WriteList(PATH + FormLists::CITY_FILE, labels);
    }
    co_await Seconds(0.5f);
    co_await NextFrame();
    b_cityList = true;
}
