/*
 * Declares the list cell of a pet and its variant for the battle page; the base does the drawing,
 * and two virtual methods tie it to the page's selection.
 */
#pragma once

#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class Star;

// A pet in the list of the attribute page.
class PetLoopItem : public LoopItem {
 public:
  Ref<Button> button;
  Ref<ExtendImage> imgQuality, imgHead, qualityCircle;
  Ref<Text> txtName, txtRank, txtPower, txtLevel;
  Ref<Star> stars;
  Ref<SceneNode> BeSelected, BeSelectedActive, activeObjects, imgInBattle, imgLeader, lvBg, mask, canUnlock, redPoint;
  // Zero until the first fill; from then on the id that a click passes on.
  int petId = 0;

  static void UpdateSelected(const LoopList& list);
  void ScrollCellContent(const List<Any>& content) override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  virtual int SelectedId() const;
  virtual void Choose() const;

 private:
  void UpdateSelected();

  // Whether the pet was owned at the last fill.
  bool isActive = false;
};

// And in that of the battle page.
class PetLoopItemBattle : public PetLoopItem {
 public:
  void ScrollCellContent(const List<Any>& content) override;

 protected:
  int SelectedId() const override;
  void Choose() const override;
};

}  // namespace G
