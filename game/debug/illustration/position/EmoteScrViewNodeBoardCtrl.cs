/*
 * Fills one board with a character's id, name and icon, and binds its button to the given action
 * with that id. An unknown id leaves the name's line empty. The icon comes through a callback,
 * which may find the board gone.
 */
namespace Tomoshibi;

public sealed class EmoteScrViewNodeBoardCtrl : Component
{
    [Wired] Text m_AdventureScrName = null!;
    [Wired] AdventureScrButtonCtrl m_AdventureScrButtonL = null!;
    [Wired] Image m_CharaProfileImage = null!;

    public void Show(string charaId, Action<string> chosen)
    {
        m_AdventureScrName.Value = $"{charaId}\n{chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(charaId)?.chara_name}";
        m_AdventureScrButtonL.SetOnPointerClickCallback(chosen, charaId);
        ResourceUtil.LoadCharaIconSprite(charaId, sprite =>
        {
            if (this != null)
                m_CharaProfileImage.Sprite = sprite;
        }, false);
    }
}
