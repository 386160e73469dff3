/*
 * Declares a rename window shared by the role and pets, where an optional pet id selects the
 * target.
 */
#pragma once

#include <optional>

#include "ui/Window.h"

namespace G {

class ItemCell;

struct ModifyNameView : BaseUIView {
  static constexpr char kTemplate[] = "Template/System/ModifyNameView";

  Ref<ItemCell> itemCostModify;
  Ref<Image> imgAdd;
  Ref<Button> btnConfigModify, btnCancelModify, btnCloseModify;
  Ref<TextInput> inputFieldName;

  void Fields(Binder& b) override;
};

// Renames the role or a pet, for an item.
class ModifyNameMediator : public WindowMediator<ModifyNameView> {
 public:
  ModifyNameMediator();

 private:
  // The one item used for the count, the cell shown and the list of sources, so all three have to
  // change together.
  static constexpr int itemID = 103002;

  static bool HasItem();
  // The empty braces become an empty optional, which stands for the role.
  void ShowForRole() { Show({}); }
  void ShowForPet(int id) { Show(id); }
  void Show(std::optional<int> pet);
  void CheckNum();
  void Confirm();
  void Close() { view.Close(); }

  std::optional<int> petId;  // none: the role
};

}  // namespace G
