namespace Tomoshibi;

/// <summary>Somebody's bust on a profile, in the clothes that are worn. Whoever was asked for last is shown.</summary>
sealed class FavoritePicture(Image image, Node loading)
{
    string wanted = "";

    /// <param name="loaded">Runs in any case, also when there is nobody or no picture.</param>
    public void Show(CharaVO? person, Action? loaded = null)
    {
        var costume = person is null ? "" : person.costume_id.IsNullOrNullStringOrEmpty() ? person.chara_id : person.costume_id;
        if (costume != wanted || image.Sprite is null)
        {
            image.Node.Active = false;
            loading.Active = person is not null;
        }
        wanted = costume;
        if (person is null)
        {
            loaded?.Invoke();
            return;
        }
        image.Node.AnchoredPosition = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(costume)?.favorite_position is [var x,
            var y, ..] ? new(x, y) : Vector2.Zero;
        ResourceUtil.LoadBustupCharaImage(person.chara_id, costume, picture =>
        {
            if (image != null && wanted == costume)
            {
                image.Sprite = picture is null ? null : OutGameUtility.GetSpriteFromTexture(picture);
                image.Node.Active = picture is not null;
                loading.Active = false;
            }
            loaded?.Invoke();
        });
    }
}
