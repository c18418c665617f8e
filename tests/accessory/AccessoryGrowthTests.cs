/*
 * Checks how PowerUpPreview.Of foretells gain, new experience and level from an accessory and one
 * material. The rate of 1.25 raises the gain of "equ" but not of "skl". It also needs two equal
 * elements other than 0: 101 then gives 126.25, rounded up to 127.
 */
namespace Tomoshibi.Tests;

public sealed class AccessoryGrowthTests
{
    /// <summary>Levels begin at 0, 100, 250 and 450.</summary>
    [Theory]
    [InlineData("equ", 1u, 1u, 40, 101ul, 127, 2, false)]
    [InlineData("equ", 1u, 2u, 40, 101ul, 101, 2, false)]
    [InlineData("equ", 0u, 0u, 0, 99ul, 99, 1, false)]
    [InlineData("skl", 1u, 1u, 40, 101ul, 101, 2, false)]
    [InlineData("skl", 1u, 1u, 40, 210ul, 210, 3, false)]
    [InlineData("skl", 1u, 1u, 40, 410ul, 410, 4, true)]
    public void Materials_of_one_light_give_equipment_more(string type, uint light, uint materialLight, long exp, ulong worth, long gain, int level, bool isMax)
    {
        var accessory = new AccessoryVO
        {
            exp = exp, level = 1, max_level = 4, m_accessory_mast_VO = new() { accessory_type = type, element_type = light },
            m_AccessoryPowerUpCheckVO = new() { exp_element_bonus_rate = 1.25f, exp_table = [0, 100, 250, 450] },
        };
        var material = new AccessoryData();
        material.Setup(new() { material_exp = worth, m_accessory_mast_VO = new() { accessory_type = type, element_type = materialLight } });

        // A level begins on its threshold itself: 40 + 210 = 250 is level 3, and 40 + 410 = 450 is
        // the highest.
        Assert.Equal(new(gain, exp + gain, level, isMax), PowerUpPreview.Of(accessory, [material]));
    }
}
