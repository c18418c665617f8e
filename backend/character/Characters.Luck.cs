/*
 * Adds up a person's luck from level growth, woven souls and worn accessories, with Grown
 * interpolating for both person and accessory.
 */
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

public sealed partial class Characters
{
    const float OwnLight = 1.5f;

    /// <summary>In tenths of what pages show: the person's own, what was woven, and what is worn.</summary>
    public int LuckOf(Person person)
    {
        if (RowOf(person.Id) is not { } row)
            return 0;
        var luck = Grown(row.luck_default, row.luck_max, row.luck_growth_id, LevelOf(person));
        foreach (var thread in person.Souls.Select(id => Masters.Find<chara_soul_release_mast_VO>(release => release.soul_id == id)?.soul_type))
            if (Masters.Find<chara_soul_mast_VO>(soul => soul.soul_type == thread) is { type: "sta", set: 5 } lucky)
                luck += (int)lucky.value;
        // An accessory grows by its own level; 10 becomes 15 when its element is the person's.
        // Each share is cut to a whole number.
        foreach (var worn in person.Slots.Select(accessories.Find).OfType<OwnedAccessory>())
            if (accessories.RowOf(worn) is { luck_max: > 0 } tool)
                luck += (int)(Grown(tool.luck_default, tool.luck_max, tool.luck_growth_id, accessories.LevelOf(worn))
                    * (tool.element_type == row.element_type ? OwnLight : 1f));
        return luck;
    }

    /// <summary>
    /// The rate counts in ten-thousandths: 100 to 200 at rate 5000 gives 150. Without a curve point
    /// for the level, the first value stays.
    /// </summary>
    int Grown(int first, int most, string curve, int level) =>
        first + (most - first) * (Masters.Find<growth_mast_VO>(point => point.growth_id == curve && point.level == level)?.rate ?? 0) / 10000;
}
