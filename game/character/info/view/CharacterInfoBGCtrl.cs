namespace Tomoshibi;

/// <summary>The place behind the viewed person.</summary>
public sealed class CharacterInfoBGCtrl : Component
{
    public bool IsCompleteLoad { get; private set; }

    public void Init() => LoadBackground(SVO.on_view_chara.background_id, true);

    public void LoadBackground(string bg_id, bool isFirstInit) => IsCompleteLoad = true;
}
