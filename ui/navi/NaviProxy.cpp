/*
 * Builds a map from window name to currency list at the first Find, out of the MoneyShowPo rows,
 * and answers later lookups from it.
 */
#include "ui/navi/NaviProxy.h"

#include "config/records/MoneyShowPo.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

const MoneyShowItem* NaviProxy::Find(std::string_view window) {
  if (_dicMoneyShow.empty()) {
    for (const auto& po : All<MoneyShowPo>()) {
      if (po->key.Empty()) continue;
      // An unreadable row must not hide the others.
      const MoneyShowItem item{po, text::Ints(po->moneyType, '|', text::Bad::Skip)};
      // The first row for a key stays; a later one is logged and dropped.
      const auto added = _dicMoneyShow.try_emplace(std::string(po->key.Text()), item);
      if (!added.second) DebugUtil::log(Format("MoneyShow Id: {0} already exist", po->key), DebugUtil::INFO);
    }
  }
  const auto found = _dicMoneyShow.find(window);
  return found != _dicMoneyShow.end() ? &found->second : nullptr;
}

}  // namespace G
