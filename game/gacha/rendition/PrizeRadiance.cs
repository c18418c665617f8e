namespace Tomoshibi;

/// <summary>The light around whoever has come, in the colour of the rarity.</summary>
public sealed class PrizeRadiance : Component
{
    const float FadeTime = 0.4f;

    [Wired] Renderer[] m_Lights = [];
    float strength;
    bool isOn;

    /// <summary>At once: it begins in the white of the flash.</summary>
    public void Shine(RarityType rarity)
    {
        foreach (var light in m_Lights)
            light.Color = RarityLight.Of(rarity);
        (isOn, strength) = (true, 1f);
        Node.Active = true;
    }

    public void GoOut() => isOn = false;

    protected override void Update()
    {
        if (isOn)
            return;
        strength -= Clock.Delta / FadeTime;
        foreach (var light in m_Lights)
            light.Color = light.Color.WithAlpha(Math.Max(strength, 0f));
        if (strength <= 0f)
            Node.Active = false;
    }
}
