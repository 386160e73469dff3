/*
 * Keeps the help records last received and splits them by the type of their config row into
 * ExpList and JustList, with one entry for each assistantId. putData replaces the records and
 * rebuilds both lists, and Reset does the same with an empty list.
 */
#include "features/teams/AssistProxy.h"

#include "config/StaticGroup.h"
#include "config/records/AssistPo.h"
#include "framework/Facade.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

Ref<AssistProxy> AssistProxy::Instance() { return Facade::Proxy<AssistProxy>(); }

void AssistProxy::putData(Assists list) {
  assists = std::move(list);
  parseList();
}

void AssistProxy::parseList() {
  constexpr int kForExperience = 1, kForJustice = 2;
  // Both lists start empty, or the sums of the last call would be counted again.
  ExpList.clear();
  JustList.clear();
  for (const auto& assist : assists) {
    assist->po = Find<AssistPo>(assist->assistantId);
    // A record without a row has no type to sort by, so it is logged and enters neither list.
    if (!assist->po) {
      DebugUtil::log("配置表缺失" + std::to_string(assist->assistantId), DebugUtil::ERROR);
    } else if (assist->po->type == kForExperience) {
      AddTo(ExpList, assist);
    } else if (assist->po->type == kForJustice) {
      AddTo(JustList, assist);
    }
  }
}

void AssistProxy::AddTo(Assists& sums, const Ptr<AssistVO>& assist) {
  const auto sum = FirstWhere(sums, [&](const auto& known) { return known->assistantId == assist->assistantId; });
  if (!sum) return sums.push_back(assist);
  sum->exp += assist->exp;
  sum->justExp += assist->justExp;
}

}  // namespace G
