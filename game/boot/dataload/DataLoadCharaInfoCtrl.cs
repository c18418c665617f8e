/*
 * Fills one page from the table row of its index, with the portrait at the same index of
 * m_DefaultSprites. Its owner calls Init, which hides the portrait, and then
 * UpdateInfomationByIndex, which shows it again if there is one. Rows and portraits are matched by
 * position alone, so both must keep the same order.
 */
namespace Tomoshibi;

/// <summary>One page of the introduction of people: a portrait and who that is.</summary>
public sealed class DataLoadCharaInfoCtrl : Component
{
    static readonly Vector2 DEFAULT_CHARA_POSITION = new(110f, 35f);
    const float NameOffset = 36f;

    /// <summary>In the order of the table.</summary>
    [Wired] Sprite?[] m_DefaultSprites = [];
    [Wired] Node m_CharaNameLine = null!;
    [Wired] Text m_CharaKanaNameText = null!;
    [Wired] Text m_CharaKanjiNameText = null!;
    [Wired] Text m_CVText = null!;
    [Wired] Text m_IllustratorText = null!;
    [Wired] Text m_DescText = null!;
    [Wired] Image m_CharaImage = null!;
    [Wired] Node ScalePanel = null!;

    protected override void Awake()
    {
        if (!SVO.IsIphoneX())
            return;
        Node.SizeDelta = CommonCanvasCtrl.IPHONEX_SCROLL_VIEW_OBJECT_SIZE;
        ScalePanel.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
    }

    public void Init() => m_CharaImage.Node.Active = false;

    public void UpdateInfomationByIndex(int index)
    {
        // Without a table or a row of that index the page stays as it is.
        if (internal_chara_info_load_Proxy.Get_loading_tips_mast_VOs()?.elements.ElementAtOrDefault(index) is not { } row)
            return;
        m_CharaImage.Sprite = m_DefaultSprites.ElementAtOrDefault(index);
        // A row without a portrait still shows its texts.
        m_CharaImage.Node.Active = m_CharaImage.Sprite is not null;
        m_CharaKanaNameText.Value = row.chara_kana;
        m_CharaKanjiNameText.Value = row.chara_name;
        m_CVText.Value = row.cv;
        m_IllustratorText.Value = row.illustrator;
        m_DescText.Value = row.chara_desc.ToCorrectLine();
        // Measures the name just set, so it has to come after the texts.
        UpdateNamePosition();
        m_CharaImage.Node.AnchoredPosition = DEFAULT_CHARA_POSITION;
        m_CharaImage.SetNativeSize();
    }

    /// <summary>Short names stand further left over their line.</summary>
    void UpdateNamePosition()
    {
        // Counts each letter as wide as the font size. At size 40 over a line of 300, four letters
        // give (160 - 300) * 0.5 + 36 = -34, six give 6.
        var name = m_CharaKanjiNameText;
        name.Node.SetLocalPositionX((name.Size * name.Value.Length - m_CharaNameLine.Size.X) * 0.5f + NameOffset);
    }

    protected override void OnDestroy()
    {
        // Lets go of the portraits; the array keeps its length and holds nulls.
        Array.Clear(m_DefaultSprites);
        m_CharaImage.Sprite = null;
    }
}
