/*
 * Hands out two fonts by type and keeps the texts drawn with them up to date. Awake puts the
 * manager in SA, where FontCtrl looks for it, and subscribes to both fonts; OnDestroy undoes both.
 * A rebuilt font goes through its own handler to Follow, which counts it and marks the texts that
 * hold that same font object as changed.
 */
namespace Tomoshibi;

/// <summary>The two resident fonts. When a font's characters are drawn anew, every text that uses it follows.</summary>
public sealed class FontManager : Component
{
    readonly Font m_FOT_FolkB = Font.Bold;
    readonly Font m_FOT_FolkM = Font.Medium;
    readonly int[] m_FontTextureRebuiltCount = new int[(int)TYPE.MAX];

    public enum TYPE { FOLK_B, UD_MARUGO, GF_KAISHO, FOLK_M, MAX }

    protected override void Awake()
    {
        SA.m_FontManager = this;
        m_FOT_FolkB.Rebuilt += OnBoldRebuilt;
        m_FOT_FolkM.Rebuilt += OnMediumRebuilt;
    }

    protected override void OnDestroy()
    {
        SA.m_FontManager = null!;
        m_FOT_FolkB.Rebuilt -= OnBoldRebuilt;
        m_FOT_FolkM.Rebuilt -= OnMediumRebuilt;
    }

    public Font? GetFont(TYPE type) => type switch
    {
        TYPE.FOLK_B or TYPE.UD_MARUGO or TYPE.GF_KAISHO => m_FOT_FolkB,
        TYPE.FOLK_M => m_FOT_FolkM,
        _ => null,
    };

    /// <summary>
    /// Not the reverse of GetFont: UD_MARUGO gets the bold font, whose name comes back as FOLK_B.
    /// MAX means that neither name matched.
    /// </summary>
    public TYPE GetType(string fontName) => fontName == m_FOT_FolkB.Name ? TYPE.FOLK_B : fontName == m_FOT_FolkM.Name ? TYPE.FOLK_M : TYPE.MAX;

    void OnBoldRebuilt() => Follow(m_FOT_FolkB);
    void OnMediumRebuilt() => Follow(m_FOT_FolkM);

    void Follow(Font font)
    {
        m_FontTextureRebuiltCount[(int)GetType(font.Name)]++;
        foreach (var scene in Scenes.Loaded.Append(Scenes.Resident))
            foreach (var top in scene.Roots)
                foreach (var text in top.GetAll<Text>())
                    if (ReferenceEquals(text.Font, font))
                        text.Changed();
    }
}
