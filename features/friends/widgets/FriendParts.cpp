/*
 * Binds and fills the parts that rows of friends share: portrait with name, and five hearts.
 */
#include "features/friends/widgets/FriendParts.h"

#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void FriendFace::Fields(Binder& b, std::string_view namePath) {
  b.Part(head, "Info/HeadInfo");
  b.Part(name, namePath);
}

Ref<SceneNode> FriendFace::Show(const FriendVO& fv, bool clickable) const {
  name->SetText(fv.name);
  return SceneNodeUtil::ShowHead(head, fv.clan, fv.lv, clickable);
}

void FriendHearts::Fields(Binder& b, std::string_view path) { b.EachChild(hearts, path, 5); }

void FriendHearts::Show(const FriendVO& fv) const {
  float left = fv.Hearts(static_cast<int>(hearts.size()));
  // Each heart takes what is left: 3.5 gives 3.5, 2.5, 1.5, 0.5 and -0.5, meaning three full, one
  // half and one empty.
  for (const auto& heart : hearts) heart->SetFillAmount(left--);
}

}  // namespace G
