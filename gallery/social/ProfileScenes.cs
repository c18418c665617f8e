namespace Tomoshibi.Gallery;

static class ProfileScenes
{
    /// <summary>
    /// Pieces for other pages about a player: his favourite before a picture that fades in, and what can be done with him. Start with --installed.
    /// </summary>
    [GalleryScene]
    static void ProfilePieces()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            SVO.m_UserInfoViewData = new() { favorite_chara_id = "c00570", favorite_chara_level = 42 };
            var pieces = Build.Copy("gallery/profile_pieces", canvas);
            pieces.GetInChildren<UserInfoPageBGCtrl>()!.OpenRq();
            pieces.GetInChildren<UserInfoPageCharaCtrl>()!.OpenRq(null);
            var choices = pieces.GetInChildren<UserInfoPageTypeSelectCtrl>()!;
            choices.Make(isMySelf: false, isFollow: true);
            choices.OpenRq(null);
        };
    }
}
