/*
 * An item that serves either list: with a costume id it stands for clothes, without one for a form
 * of the person, and ShownId gives the id that applies. The public Init overloads pick the kind
 * and meet in the private one. That may run again and again on the same item, and asks for a
 * thumbnail only if the content differs or no picture is there.
 */
using static Tomoshibi.ChangeCostumeCtrl;

namespace Tomoshibi;

/// <summary>Clothes to choose, or another form of the person.</summary>
public sealed class ChangeCostumeItem : ChoiceThumbnail
{
    /// <summary>These clothes bring their own music.</summary>
    [Wired] Image m_SoundIcon = null!;

    /// <summary>
    /// No list index is -1, so a new item can't pass for one already set up.
    /// </summary>
    int m_Id = -1;
    string? m_CostumeId;
    Action<int, string>? m_ButtonClickAction;

    public string chara_id { get; private set; } = "";
    public CostumeListType costumeType { get; private set; }
    /// <summary>What the person wears now.</summary>
    public bool isInitialCostume { get; private set; }

    string ShownId => m_CostumeId ?? chara_id;

    public void Init(int id, string chara_id, string costume_id, bool has_bgm_flag, Action<int, string> action) =>
        Init(CostumeListType.NORMAL, id, chara_id, costume_id, has_bgm_flag, action);
    public void Init(int id, string chara_id, bool has_bgm_flag, Action<int, string> action) =>
        Init(CostumeListType.SPECIAL, id, chara_id, null, has_bgm_flag, action);

    void Init(CostumeListType type, int id, string chara_id, string? costume_id, bool has_bgm_flag, Action<int, string> action)
    {
        costumeType = type;
        m_ButtonClickAction = action;
        InitFrameAndButton();
        // Has to be compared before the ids are overwritten below.
        var isShown = sprite is not null && (m_Id, this.chara_id, m_CostumeId) == (id, chara_id, costume_id);
        (m_Id, this.chara_id, m_CostumeId) = (id, chara_id, costume_id);
        Name = ShownId;
        isInitialCostume = ShownId == (type == CostumeListType.NORMAL ? SVO.on_view_chara.costume_id : SVO.on_view_chara.chara_id);
        m_SoundIcon.Enabled = has_bgm_flag;
        if (isShown)
            return;
        // Taken away at once, so the old picture isn't seen with the new content during the load.
        ReleaseSprite();
        var wanted = ShownId;
        ResourceUtil.LoadCostumeThumbnailSprite(chara_id, wanted, picture =>
        {
            // The other list may use the item by now.
            if (ShownId == wanted)
                Show(picture);
        });
    }

    protected override void OnClick() => m_ButtonClickAction?.Invoke(m_Id, ShownId);
}
