/*
 * Describes a walkthrough step: where it belongs, what triggers it, where it points and what it
 * shows or plays. Load fills it in one call, in declaration order. The numeric fields, scene
 * points among them, are whole numbers, while the click coordinate and the sizes stay cells for
 * their users to split.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per step of the novice walkthrough.
struct NewbiePo {
  static constexpr char ASSET_NAME[] = "Newbie";

  int id = 0, type = 0, newbie_group = 0, newbie_step = 0, triggering = 0;
  Cell conditions;
  int step_type = 0, step_parameter = 0;
  Cell click_coordinate;
  int line_id = 0;
  Cell width_height, newbie_sound, deviant;
  int txt_direction = 0, desc_txtId = 0, isshow_effect = 0, sceneid = 0, point_x = 0, point_z = 0, radii = 0,
      showType = 0, show_sceneid = 0, show_point_x = 0, show_point_z = 0;
  Cell effResId;
  int newlines_eventId = 0, buriedPointId = 0, delay = 0;
  Cell dubbing;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, newbie_group, newbie_step, triggering, conditions, step_type, step_parameter,
            click_coordinate, line_id, width_height, newbie_sound, deviant, txt_direction, desc_txtId, isshow_effect,
            sceneid, point_x, point_z, radii, showType, show_sceneid, show_point_x, show_point_z, effResId,
            newlines_eventId, buriedPointId, delay, dubbing);
  }

  LOCAL_TEXT(desc_txt, desc_txtId)
};

}  // namespace G
