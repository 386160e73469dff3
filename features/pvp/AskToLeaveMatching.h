#pragma once

#include "ui/dialogs/MessageBox.h"
#include "ui/helpers/Localized.h"

namespace G {

// The question of every matching window. Without an answer the player stays in the queue.
inline void AskToLeaveMatching(std::function<void()> leave) {
  MessageBox::Show({.title = Localized(22500372),
                    .msg = Localized(22500373),
                    .okAction = std::move(leave),
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .timeoutAction = [] {},
                    .remainTime = 30,
                    .okTitle = Localized(22500184),
                    .cancleTitle = Localized(22500183),
                    .layerOption = CanvasLayerOption::System});
}

}  // namespace G
