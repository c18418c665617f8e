namespace Tomoshibi;

/// <summary>Whoever goes, or has come back, in full size.</summary>
public sealed class RequestBGCharaCtrl : BaseUI
{
    [Wired] Image m_CharaImage = null!;
    string wanted = "";

    /// <summary>Also when there is no picture to be had.</summary>
    public bool IsLoadComplete { get; private set; } = true;

    public void MakeCharaImageRq(CharaVO person)
    {
        var costume = person.costume_id;
        wanted = person.chara_id + costume;
        var asked = wanted;
        IsLoadComplete = m_CharaImage.Enabled = false;
        ResourceUtil.LoadBustupCharaImage(person.chara_id, costume, picture =>
        {
            if (this == null || asked != wanted)
                return;
            IsLoadComplete = true;
            if (picture is null)
                return;
            m_CharaImage.Sprite = new(picture);
            m_CharaImage.Enabled = true;
        });
    }
}
