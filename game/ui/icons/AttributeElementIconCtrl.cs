namespace Tomoshibi;

/// <summary>The element of an attack, or an empty place for one.</summary>
public sealed class AttributeElementIconCtrl : DimmingIconCtrl
{
    public const string PATH = "CommonUI/AttributeElementIconPrefab";

    readonly BaseDebug m_BaseDebug = new();
    [Wired] Sprite?[] m_IconSprites = new Sprite?[(int)ATTACK_ELEMENT.max];
    [Wired] Sprite m_EmptyIconSprites = null!;

    /// <summary>The element that is shown.</summary>
    public ATTACK_ELEMENT? ViewElement { get; set; }

    public static AttributeElementIconCtrl Instance(Node hierarchy) => PrefabHolder.InstantiatePrefabTo<AttributeElementIconCtrl>(PATH, hierarchy);

    public void Init(ATTACK_ELEMENT? element)
    {
        if (!Node.ActiveInScene)
            Node.Active = true;
        if (m_RectTransform == null)
            m_BaseDebug.LogWarning($"{nameof(m_RectTransform)} is missing");
        ViewElement = element;
        // What has several elements has the sign of special attacks.
        var shown = element == ATTACK_ELEMENT.MULTIPLE ? ATTACK_ELEMENT.SPECIAL : element;
        m_Image.Sprite = shown is { } index ? m_IconSprites.ElementAtOrDefault((int)index) : m_EmptyIconSprites;
        SetColors();
    }

    /// <summary>Forgets the element.</summary>
    public void SetActiveAndReset(bool flag)
    {
        ViewElement = null;
        m_Image.Sprite = null;
        Node.Active = flag;
    }

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseSprite(m_IconSprites);
        MemUtil.SafeReleaseSprite(ref m_EmptyIconSprites);
        base.OnDestroy();
    }
}
