namespace Tomoshibi;

/// <summary>The place behind the viewed person.</summary>
public sealed class CharacterInfoBGCtrl : Component
{
    [Wired] Image m_Background = null!;
    /// <summary>Lies over the place while it shows something.</summary>
    [Wired] public CharacterInfoARBGCtrl m_CharacterInfoARBGCtrl = null!;

    string wanted = "";

    /// <summary>Nothing is on its way: the place is shown, or can't be had and the old one stays.</summary>
    public bool IsCompleteLoad { get; private set; }

    public void Init()
    {
        m_Background.Enabled = false;
        LoadBackground(SVO.on_view_chara.background_id);
    }

    public void LoadBackground(string bg_id)
    {
        wanted = bg_id;
        IsCompleteLoad = false;
        ResourceUtil.LoadBackground(bg_id, sprite =>
        {
            // Another place may have been chosen meanwhile.
            if (m_Background == null || wanted != bg_id)
                return;
            if (sprite is not null)
            {
                m_Background.Sprite = sprite;
                m_Background.Enabled = true;
            }
            IsCompleteLoad = true;
        }, true);
    }

    protected override void OnDestroy() => MemUtil.SafeDestroyImage(ref m_Background);
}
