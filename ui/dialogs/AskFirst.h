#pragma once

#include "ui/dialogs/MessageBox.h"

namespace G {

// A box whose buttons say "OK" and "Cancel" in the player's language, for callers that add to it.
BoxSpec OkCancelBox(const Str& title, const Str& text, std::function<void()> ok);

// Shows that box.
void AskFirst(const Str& title, const Str& text, std::function<void()> ok,
              MessageBoxStyleType style = MessageBoxStyleType::OK_CANCLE_SPECIAL_0);

// About the scene: whoever leaves it has nothing to answer any more.
void AskHere(BoxSpec box);
void LeaveQuestions();  // with the scene

// For a player who may be away: ten seconds without an answer count as OK.
BoxSpec GoOnBox(const Str& text, const std::function<void()>& ok);

// Asks by it as soon as nothing else is asked, and as long as it still holds. The seconds run from now on.
void AskOrGoOn(const Str& text, const std::function<void()>& ok, std::function<bool()> stillHolds);

}  // namespace G
