// What the drop-down fields of the account forms offer.

#include "standins/server/server_content.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

/// The order is the same in every language, since the app keeps one list of codes for all.
ServerReply CodedList(const Json& entries, const std::string& language) {
    Json list = Json::Array();
    for (const Json& entry : entries.Items()) {
        list.Add(Json::Object({{"label", entry[language == "zh_CN" ? language : "en"]}, {"code", entry["code"]}}));
    }
    return ServerReply::Ok(list);
}

ServerReply CityList(const Json& names) {
    Json list = Json::Array();
    for (const Json& name : names.Items()) list.Add(Json::Object({{"label", name}}));
    return ServerReply::Ok(list);
}

}  // namespace

void AddFormListRoutes(ServerRouter& router) {
    using enum ServerRouter::Access;
    for (std::string list : {"educations", "occupations", "countries"}) {
        router.Add("POST", "/registration/" + list, Anybody,
                   [entries = ServerContent(list + ".json")](const Call& call) {
                       return CodedList(entries, call.request.Field("lang"));
                   });
    }
    router.Add("POST", "/registration/cities", Anybody, [cities = ServerContent("cities.json")](const Call& call) {
        return CityList(cities[call.request.Field("country")]);
    });
}
