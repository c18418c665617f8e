/*
 * Checks the small icons for element and rarity, which must show the right sprite even when the
 * same icon is set up again after another state.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests;

public sealed class SmallIconTests : Stage
{
    /// <summary>
    /// No element at all and the element NON are different cases with different sprites, while
    /// SPECIAL and MULTIPLE share one.
    /// </summary>
    [Theory]
    [InlineData(null, "light_empty")]
    [InlineData(ATTACK_ELEMENT.NON, "light_none")]
    [InlineData(ATTACK_ELEMENT.WATER, "light_tide")]
    [InlineData(ATTACK_ELEMENT.SPECIAL, "light_many")]
    [InlineData(ATTACK_ELEMENT.MULTIPLE, "light_many")]
    public void An_attack_shows_its_element(ATTACK_ELEMENT? element, string expected)
    {
        var icon = AttributeElementIconCtrl.Instance(new Node("place"));
        icon.SetActiveAndReset(false);
        icon.Init(element);
        Assert.Equal((true, expected), (icon.Node.Active, icon.Get<Image>()!.Sprite!.Name));
    }

    [Theory]
    [InlineData(10, "rarity_n")]
    [InlineData(40, "rarity_ur")]
    [InlineData(0, null)]
    [InlineData(25, null)]
    public void What_has_no_known_rarity_has_no_badge(int rarity, string? expected)
    {
        var icon = Copy<RarityIconCtrl>("common/rarity_icon");
        // A known rarity comes first, so that an unknown one has a badge to take away.
        icon.Init(20);
        icon.Init(rarity);
        Assert.Equal(expected, icon.GetInChildren<Image>()?.Sprite!.Name);
    }

    [Fact]
    public void The_disabled_look_is_half_as_bright_as_the_first_colour()
    {
        var icon = Copy<ElementIconCtrl>("common/element_icon");
        var image = icon.Get<Image>()!;
        image.Color = new(0.8f, 0.4f, 1f, 0.6f);
        icon.Init(Element.GI);
        icon.SetDisabledColor(true);
        Assert.Equal(new(0.4f, 0.2f, 0.5f, 0.6f), image.Color);
        // Init while disabled must not take the halved colour as the new first one. Halving
        // touches red, green and blue, 0.8 to 0.4, and leaves alpha at 0.6.
        icon.Init(Element.REI);
        icon.SetDisabledColor(false);
        Assert.Equal(new(0.8f, 0.4f, 1f, 0.6f), image.Color);
    }
}
