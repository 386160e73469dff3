/*
 * Binds a list button and passes the id it holds when clicked to VoidOnClick, if set.
 */
#include "features/welfare/widgets/WelfareBtn.h"

#include "ui/Widgets.h"

namespace G {

void WelfareBtn::Fields(Binder& b) {
  b.Part(title, "Text");
  b.Part(icon, "Image_icon");
  b.Part(readPoint, "readPoint");
  b.Part(button, "");
}

void WelfareBtn::Created() {
  Click(button, [this] {
    if (VoidOnClick) VoidOnClick(id);
  });
}

}  // namespace G
