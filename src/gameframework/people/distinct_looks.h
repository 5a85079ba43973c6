#pragma once

#include <span>
#include <string>

#include "gameframework/people/game_nmra_character.h"

std::string HairstyleOf(Ref<Game_NMRA_Character> figure);
/// Dresses a figure at random, with a hairstyle that none of the others has, and unlike each in clothes or skin.
void DressUnlike(Ref<Game_NMRA_Character> figure, bool isMale, std::span<const Ref<Game_NMRA_Character>> others);
