#pragma once

#include <string>

#include "engine/net/request.h"
#include "engine/storage/json.h"

/// The reply's body, also of a refusal. Null when there is none or it is no JSON.
Json ReplyJson(const Request& reply);

/// Whether the server has done what was asked. A web page, such as a hotel's welcome, has not come from it.
bool WasAccepted(const Request& reply);

/// Whether the server has turned down this one request. Others may fare better: it is there and takes the token.
bool WasRefused(const Request& reply);

/// Whether the server itself has answered, be it with no. Without that nothing else would get through either.
bool WasAnswered(const Request& reply);

/// Whether it was refused for what it is, so that waiting won't help.
bool WasRejected(const Request& reply);

/// Whether it is the server's no to what the user has entered. While it is out of service, nothing has been judged.
bool IsVerdict(const Request& reply);

/// The beginning of the reply's text, for the log.
std::string Excerpt(const Request& reply);

/// A value of a reply as a cell of the app's text tables: without double quotes, and a line break written as `\n`.
std::string TableText(const Json& value);
