namespace Tomoshibi;

/// <summary>A player's favourites, by place.</summary>
public partial class FavoriteVO(CharaVO? a_main_chara)
{
    public CharaVO?[] chara_array = [a_main_chara, .. new CharaVO?[(int)FavoriteCharaIndex.MAX - 1]];

    /// <summary>With <paramref name="isProxy"/> the main favourite stands in for an empty place.</summary>
    public CharaVO? GetCharaVO(FavoriteCharaIndex a_index, bool isProxy) =>
        chara_array.ElementAtOrDefault((int)a_index) ?? (isProxy ? Main : null);

    /// <summary>Whoever stands on the home page, unless somebody else greets.</summary>
    public CharaVO? Main => chara_array[(int)FavoriteCharaIndex.MAIN];

    public FavoriteCharaIndex FindCharaIndex(string a_chara_id, FavoriteType a_favorite_type)
    {
        for (var index = FavoriteCharaIndex.MAIN; index < FavoriteCharaIndex.MAX; index++)
            if (index.ToFavoriteType() == a_favorite_type && chara_array[(int)index]?.chara_id == a_chara_id)
                return index;
        return FavoriteCharaIndex.MAX;
    }
}
