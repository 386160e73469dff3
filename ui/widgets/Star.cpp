/*
 * Turns star counts into rows of pictures. Star and its item variant split a count into a tier,
 * which picks the picture set, and a number of lit stars within the row. The other two show up to
 * three stars in one quality's picture and hide the rest.
 */
#include "ui/widgets/Star.h"

#include "engine/canvas/LineLayout.h"
#include "ui/images/ExtendImage.h"
#include "util/Format.h"

namespace G {

// Sets white again, since a blink may have left the star faded.
static void StarShow(const Ref<ExtendImage>& star, std::string_view atlas, const std::string& sprite) {
  star->Node().SetActive(true);
  star->SetColor(Color::White);
  star->SetSprite(atlas, sprite);
}

void Star::Fields(Binder& b) { b.Parts(_list, "Star{0}", 1, 5); }

// Counts the stars that were found. Callers then index from 0 up to this count, so a row with
// fewer than five must lack the last ones, not one in between.
int Star::RankNum() const {
  return static_cast<int>(std::ranges::count_if(_list, [](const auto& star) { return bool(star); }));
}

void Star::SetStar(int star, bool isYoyo, bool isHide) {
  const int row = RankNum();
  if (row < 1) return;
  // A full row still belongs to its own tier, hence the minus one: with five stars, 5 gives tier 1
  // with 5 lit, and 7 gives tier 2 with 2 lit. Zero is tier 1 with none lit.
  const int tier = star == 0 ? 1 : (star - 1) / row + 1;
  const int lit = star == 0 ? 0 : (star - 1) % row + 1;
  for (int i = 0; i < row; ++i) {
    if (i >= lit && isHide) {
      _list[i]->Node().SetActive(false);
    } else {
      StarShow(_list[i], "Star", Format("star_{0}_{1}", tier, i < lit ? 1 : 0));
    }
  }
  if (!isYoyo || lit < 1) return;
  EndPikaPika();
  _tween = engine::Tween::Fade(_list[lit - 1], 0, 0.5f, {.loops = -1, .thereAndBack = true});
}

void Star::SetItemStar(int star, int quality) {
  // A tier has one step more than the row has stars, for the row with none filled: with five
  // stars, 5 fills all of tier 1, 6 is tier 2 with none filled on "Star0_1", and 7 fills one.
  const int row = RankNum(), steps = row + 1;
  const int tier = star == 0 ? 1 : star / steps + 1;
  const int filled = star == 0 ? 0 : ((star - 1) % steps + 1) % steps;
  const std::string empty = tier > 1 ? Format("Star0_{0}", tier - 1) : "Star0";
  for (int i = 0; i < row; ++i) StarShow(_list[i], "StarQuality", i < filled ? Format("Star{0}", quality) : empty);
}

void StarLevelItem::Fields(Binder& b) { b.Parts(stars_, "Star{0}", 1, 3); }

void StarLevelItem::ShowStar(int quality, int starlevel) {
  for (int i = 0; i < static_cast<int>(stars_.size()); ++i) {
    stars_[i]->Node().SetActive(starlevel > i);
    if (starlevel > i) stars_[i]->SetSprite("StarQuality", Format("Star{0}", quality));
  }
}

void ThreeStars::Arrange(SceneNode& row) {
  const auto layout = row.GetOrAdd<RowLayout>();
  layout->alignment = TextAnchor::MiddleCenter;
  layout->expandWidth = layout->expandHeight = false;
  layout->Changed();
}

void ThreeStars::Show(const Images& stars, int tier, int count, bool native) {
  // The first star shows even for a count of 0; to show none, call Hide.
  const std::array shown{true, count > 1, count == 3};
  for (std::size_t i = 0; i < stars.size(); ++i) {
    stars.at(i)->SetSprite("StarQuality", Format("Star{0}", tier), native);
    stars.at(i)->Node().SetActive(shown.at(i));
  }
}

void ThreeStars::Hide(const Images& stars) {
  for (const auto& star : stars) star->Node().SetActive(false);
}

}  // namespace G
