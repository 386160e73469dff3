/*
 * Packs small effects into bundles and starts the content system, so that tests can play them by
 * path or by resource id.
 */
#pragma once

#include "config/records/ResourcePo.h"
#include "tests/GiveTables.h"
#include "tests/resource/ContentTest.h"

// A few effects in their bundles. "spark" is also resource 1 and "loop" resource 2; "lost", resource 3, is missing.
class EffectTest : public ContentTest {
 protected:
  EffectTest() {
    // Delay and lifetime add up to 2 s, the duration that the tests count with. "icon_huang"
    // shares this content.
    constexpr char kSpark[] = R"({"": {"Particles": {"delay": 0.5, "lifetime": 1.5, "size": 3}, "Renderer": {}},
                                  "Blade": {"Animator": {}}, "Blade/Edge": {}})";
    Pack({Effect("spark", kSpark), Effect("icon_huang", kSpark),
          Effect("loop", R"({"": {"Particles": {"loop": true}}})")});
    PackVersion("nowhere");
    EXPECT_TRUE(Start());
    GiveTable<G::ResourcePo>(R"([1, "", "a/spark", "", 3], [2, "", "a/loop", "", 3], [3, "", "a/lost", "", 3])");
  }
  // Long enough for a requested effect to load, yet shorter than the spark's delay of 0.5 s.
  void Load() { engine_.Run(0.3f); }

 private:
  static Bundles::value_type Effect(const std::string& name, const std::string& nodes) {
    return {"effect_bundle_" + name, "{\"" + name + "\": " + nodes + "}"};
  }
};
