/*
 * Turns a text id into the localized string that `Tip` fills with its arguments before handing it
 * to `ShowPopTips`.
 */
#include "ui/PopTips.h"

#include "config/KLocalization.h"

namespace G {

void Poptip::Fields(Binder& b) { BaseUIView::Fields(b); }
void Poptip::Created() {}

std::string PopTips::TextOf(int textId) { return KLocalization::GetLocalString(textId).Text(); }
void PopTips::ShowPopTips(const Str&) {}
void PopTips::ShowItems(int, int, bool) {}
bool PopTips::JudgeArriveLevel() { return false; }
void PopTips::update() {}

}  // namespace G
