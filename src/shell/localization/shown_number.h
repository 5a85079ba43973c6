#pragma once

#include <string>
#include <string_view>

/// `Numbers::Format` with the marks of the present language: "12,345.6", "12.345,6" or "12 345,6".
std::string ShownNumber(float value, std::string_view form = "#,##0");

/// A whole number of per cent as the present language writes it: "95%", "95 %" or "%95".
std::string ShownPercent(float value);
