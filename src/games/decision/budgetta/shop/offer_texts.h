/*
 * Turns an offer into what the screen shows. MoneyText takes cents, so TagText multiplies the
 * price by 100; the label is left out of it.
 */
#pragma once

#include <string>

#include "games/decision/budgetta/rules/shelf_deal.h"
#include "shell/localization/text_handler.h"

inline std::string MoneyText(int cents) { return TextHandler::GetLocalizedPrice(static_cast<float>(cents / 100.0)); }
inline std::string TagText(const ShopOffer& offer) { return MoneyText(offer.price * 100); }
inline std::string ImageOf(const ShopOffer& offer) { return "./art/goods/" + offer.name + ".svg"; }
