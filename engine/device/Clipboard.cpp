/*
 * Keeps copied text in the client and, while SDL's video runs, on the desktop's clipboard too,
 * which is then the one that is read.
 */
#include "engine/device/Clipboard.h"

#include <SDL.h>

#include "engine/Engine.h"
#include "engine/core/PlainText.h"

namespace engine {

static EngineStatic<std::string> ownClipboard;

std::string Clipboard::Text() {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return *ownClipboard;
  // SDL leaves the buffer to its caller, hence the deleter.
  const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void Clipboard::SetText(std::string_view text) {
  *ownClipboard = PlainText::Out(std::string(text));
  if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(ownClipboard->c_str());
}

}  // namespace engine
