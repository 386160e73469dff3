/*
 * Registers the buff window's mediator and the components of the buff displays, with the template
 * path of those that have one.
 */
#include "framework/Provide.h"
#include "hud/buffs/BuffListViewMediator.h"
#include "hud/buffs/BuffView.h"

namespace G {

void RegisterBuffs() {
  Provide<BuffListViewMediator>();
  Register<BuffItemView>({BuffItemView::kTemplate});
  Register<BuffListItemView>({BuffListItemView::kTemplate});
  Register<BuffListView>({BuffListView::kTemplate});
  Register<BuffView>();
}

}  // namespace G
