#include "ui/dialogs/TipUtils.h"

#include "config/records/NewItemPo.h"
#include "framework/Note.h"
#include "framework/NotificationConstant.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void TipUtils::ShowPopTipsByLanguageId(int languageId) { Tip(languageId); }

void TipUtils::ShowItemDontShort(int itemId) { Tip(24000301, Find<NewItemPo>(itemId)->name()); }

void TipUtils::ShowDoubleSelectedBox(const Str& content, std::function<void()> okAction,
                                     std::function<void()> cancleAction) {
  MessageBox::Show({.title = KLocalization::GetLocalString(25880004),
                    .msg = content,
                    .okAction = std::move(okAction),
                    .stypeType = MessageBoxStyleType::OK_CANCLE,
                    .cancleAction = std::move(cancleAction)});
}

void TipUtils::ShowGoBagResolve() {
  ShowDoubleSelectedBox(KLocalization::GetLocalString(25881004),
                        [] { NoteSender::SendNotification(NotificationConstant::BAGPACK_OPEN_AND_RESOLVE); });
}

}  // namespace G
