namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class ResonanceTests : IDisposable
{
    readonly SmallWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Each buff by its accessory, in capitals while it counts.</summary>
    [Theory]
    [InlineData("c00010", "", "")]
    [InlineData("c00010", "lamp", "LAMP0 LAMP2")]
    [InlineData("c00020", "lamp", "lamp0 lamp2")] // of another light
    [InlineData("c00010", "lamp lamp", "LAMP0 LAMP2 lamp0 LAMP2")] // of equals the first; what is no element always counts
    [InlineData("c00010", "lamp shell", "lamp0 LAMP2 SHELL0")] // all attacks before common ones
    [InlineData("c00010", "shell lamp", "SHELL0 lamp0 LAMP2")]
    [InlineData("c00010", "stone stone", "STONE0 stone0")] // counts once
    public void Of_an_elements_buffs_one_counts(string person, string accessories, string expected)
    {
        var buffs = ResonanceBuffVO.CreateBuffList(SmallWorld.Person(person, 1, "", accessories));
        Assert.Equal(expected, string.Join(' ', buffs.Select(static buff =>
            (buff.is_active ? buff.accesory_vo!.accessory_id.ToUpperInvariant() : buff.accesory_vo!.accessory_id) + buff.m_accessory_resonance_mast_vo!.slot)));
    }
}
