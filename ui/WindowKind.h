#pragma once

#include <map>

#include "engine/scene/Component.h"
#include "framework/Notification.h"

namespace G {

// What a window is to the rest of the game. Said where its class is registered, and only where it is something special.
struct WindowKind {
  bool asks = false;          // invitations wait until the player has answered it
  bool pays = false;          // as with what asks, no hasty tap agrees to it
  bool atOnce = false;        // the player waits for it: news open it also over the window that he uses
  bool stays = false;         // when all windows are cleared away
  bool fixture = false;       // of the screen: comes and goes by itself, and isn't closed by the player
  bool speaksForAll = false;  // whoever spares this one when windows are cleared away names all that stay
  enum class Guide {
    Ends,       // the novice guide, if it only points, when the window opens
    GoesOn,     // beside the window
    Bars,       // the window, as long as it leads by the hand
    BarsAtOnce  // only a window that can't wait until it is loaded
  } guide = Guide::Ends;
  NoteName<> closedBy;  // the notification by which its controller closes it, and all else that ends with it

  // By the last part of the window's path.
  static std::map<std::string, WindowKind, std::less<>>& All();
  static WindowKind Of(std::string_view window);
  static void Note(std::string_view path, const WindowKind& kind);
};

// In place of `Register`, for the window of that path.
template <class V>
void RegisterWindow(const char* path, const WindowKind& kind,
                    std::source_location where = std::source_location::current()) {
  engine::Register<V>({path}, engine::ShortTypeName<V>(), where);
  WindowKind::Note(path, kind);
}

}  // namespace G
