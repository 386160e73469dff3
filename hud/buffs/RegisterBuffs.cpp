#include "config/define/UIType.h"
#include "framework/Provide.h"
#include "hud/buffs/BuffListViewMediator.h"
#include "hud/buffs/BuffView.h"

namespace G {

void RegisterBuffs() {
  Provide<BuffListViewMediator>();
  Register<BuffItemView>("BuffItemView", {BuffItemView::kTemplate});
  Register<BuffListItemView>("BuffListItemView", {BuffListItemView::kTemplate});
  Register<BuffListView>("BuffListView", {UIType::PATH_UI_BUFF_LIST});
  Register<BuffView>("BuffView");
}

}  // namespace G
