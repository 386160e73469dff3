/*
 * Describes a message box in one BoxSpec that is passed to a static Show.
 */
#pragma once

#include "pending/CanvasLayerOption.h"
#include "util/Names.h"

namespace G {

enum class MessageBoxStyleType { OK, OK_CANCLE, OK_CANCLE_SPECIAL_0 };

// Defaults let callers name only what differs: with just title and msg set, the style is OK, the
// layer is Overlay and no action is attached.
struct BoxSpec {
  std::string title, msg;
  std::function<void()> okAction = {};
  MessageBoxStyleType stypeType = MessageBoxStyleType::OK;
  std::function<void()> cancleAction = {}, timeoutAction = {};
  int remainTime = 0;
  std::string okTitle = {}, cancleTitle = {};
  CanvasLayerOption layerOption = CanvasLayerOption::Overlay;
  bool hideCloseBtn = false, useHideUI = false, timeoutShowOk = false;
};

class MessageBox {
 public:
  static void Show(const BoxSpec&) {}
};

}  // namespace G
