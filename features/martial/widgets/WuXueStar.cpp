/*
 * Gives three star images the same sprite at the start, then shows them by count and switches the
 * whole node off at zero.
 */
#include "features/martial/widgets/WuXueStar.h"

#include "ui/Widgets.h"

namespace G {

void WuXueStar::Fields(Binder& b) { b.Parts(imgStars, "imgBg/imgStar{0}", 1, 3); }

void WuXueStar::Started() {
  for (const auto& star : imgStars) star->SetSprite("StarQuality", "Star1");
}

void WuXueStar::ShowStar(int count) const {
  Node().SetActive(count > 0);
  ShowPart(imgStars.at(0), count > 0);
  ShowPart(imgStars.at(1), count > 1);
  ShowPart(imgStars.at(2), count == 3);
}

}  // namespace G
