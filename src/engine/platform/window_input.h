#pragma once

union SDL_Event;
struct SDL_Window;

/// Hands an event of the mouse, a finger or the keyboard to `Input`. Any other is ignored.
void FeedInput(const SDL_Event& event, SDL_Window* window);

/// Switches the keyboard's text on and off as fields want it, and puts an input method's list beside the caret.
void FitTextInput(SDL_Window* window);
