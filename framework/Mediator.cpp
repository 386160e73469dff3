/*
 * Wraps a handler in a check of the view made at each call, so a note that comes at the wrong time
 * is dropped, not kept for later.
 */
#include "framework/Mediator.h"

#include "engine/scene/SceneNode.h"

namespace G {

NoteHandler Mediator::Guarded(NoteHandler handle, When when) {
  if (when == When::Always) return handle;
  return [this, handle = std::move(handle), when](const Note& note) {
    const auto view = ViewNode();
    if (view && (when == When::Live || view->Active())) handle(note);
  };
}

}  // namespace G
