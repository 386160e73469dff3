#include "framework/Provide.h"
#include "hud/buffs/BuffListViewMediator.h"
#include "hud/buffs/BuffView.h"

namespace G {

void RegisterBuffs() {
  Provide<BuffListViewMediator>();
  Register<BuffItemView>("BuffItemView", {BuffItemView::kTemplate});
  Register<BuffListItemView>("BuffListItemView", {BuffListItemView::kTemplate});
  Register<BuffListView>("BuffListView", {BuffListView::kTemplate});
  Register<BuffView>("BuffView");
}

}  // namespace G
