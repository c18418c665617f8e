/*
 * Keeps the player's favourites in SVO.user_data.favorite.chara_array, one place per
 * FavoriteCharaIndex. SetFavorite logs the change, asks the server and writes the answer into its
 * place. DeserializeFavoriteChara fills the array from a larger answer. If the tables are not
 * loaded by then, it reads the main favourite only in part and leaves the raw data in
 * SVO.favoriteCharaDictionary for CompleteFavorite. SVO.isfavoriteCharaDeserialized ties these
 * steps together, and TakeOwnFavorites waits for it before it swaps in the objects of the player's
 * own list.
 */
namespace Tomoshibi;

public static partial class CharaProxy
{
    public static void SetFavorite(string a_chara_group_id, FavoriteCharaIndex a_favorite_index)
    {
        // Logged before the request, because the log needs the old favourites and the answer's
        // handler overwrites them. A group without anybody in the list is logged with an empty id.
        LogFavorite(SVO.chara_list.GetCharaVOByCharaGroupId(a_chara_group_id)?.chara_id ?? "", a_favorite_index);
        m_SetFavorite.Ask("SetFavorite", new()
        {
            ["favorite_type"] = (int)a_favorite_index.ToFavoriteType(),
            ["favorite_element_type"] = (int)a_favorite_index.ToElement(),
            ["chara_group_id"] = a_chara_group_id,
        }, static data =>
        {
            // The place comes from the answer and not from the argument, so what the server has
            // accepted is what gets stored.
            var index = DeserializeFavoriteIndex(data);
            var id = DictionaryUtil.GetString(data, "favorite_chara_id");
            if (index == FavoriteCharaIndex.MAIN)
            {
                SVO.chara_list.favorite_chara_id = id;
                SVO.chara_list.favorite_chara_group_id = DictionaryUtil.GetString(data, "favorite_chara_group_id");
                // Nobody stands in any more, whoever is sent out next.
                SVO.user_data.SubStituteCharaReset();
            }

            // MAX is not a place in the array. An id that the search does not find empties the
            // place.
            if (index != FavoriteCharaIndex.MAX)
                SVO.user_data.favorite.chara_array[(int)index] = CharaVO.SerchFrom_chara_id(id);
        });
    }

    static void LogFavorite(string newId, FavoriteCharaIndex index)
    {
        // A snapshot of ids with "" for an empty place, so that positions still match the indices.
        var before = Array.ConvertAll(SVO.user_data.favorite.chara_array, static character => character?.chara_id ?? "");
        if (index == FavoriteCharaIndex.MAIN)
        {
            SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_FAVORITE_CONFIRM", "chara_id", newId, "pre_chara_id", before[0]);
            return;
        }

        // The main favourite at position 0 has its own entry above and is skipped here. With
        // before = a,b,,d and newId x for index 2, the log gets "b,x,d" as new and "b,,d" as old.
        var after = before.Select((id, place) => place == (int)index ? newId : id);
        SA.m_HadoopLogManager.Add("USER_INFO_SET_SUB_FAVORITE_CONFIRM", "chara_id",
            string.Join(',', after.Skip(1)), "pre_chara_id", string.Join(',', before.Skip(1)));
    }

    /// <summary>
    /// Only SUB_ELEMENT needs the element to find its place. A type number that is neither of the
    /// two sub types counts as MAIN.
    /// </summary>
    public static FavoriteCharaIndex DeserializeFavoriteIndex(Dictionary<string, object?> a_response) =>
        DictionaryUtil.GetInt(a_response, "favorite_type") switch
        {
            (int)FavoriteType.SUB_ELEMENT => ((Element)DictionaryUtil.GetInt(a_response, "favorite_element_type")).ToFavoriteCharaIndex(),
            (int)FavoriteType.SUB_DEFAULT => FavoriteCharaIndex.SUB_DEFAULT,
            _ => FavoriteCharaIndex.MAIN,
        };

    /// <summary>
    /// Before the tables are there the main favourite has only what the answer says;
    /// its object is kept, so that the data load can complete it. The others wait too.
    /// </summary>
    public static void DeserializeFavoriteChara(CharaVO?[] a_chara_array, Dictionary<string, object?> a_response)
    {
        // Cleared first, so that a favourite the answer no longer names does not stay behind.
        Array.Clear(a_chara_array);
        if (DictionaryUtil.GetDictionary(a_response, "favorite_chara") is { } favorite)
        {
            // The one flag decides both how far the main favourite is read now and whether
            // CompleteFavorite has work left.
            SVO.isfavoriteCharaDeserialized = ExcelMasterUtil.mfIsLoadAllFinish();
            if (!SVO.isfavoriteCharaDeserialized)
                SVO.favoriteCharaDictionary = favorite;
            a_chara_array[(int)FavoriteCharaIndex.MAIN] = ListDeserialize_chara(favorite, SVO.isfavoriteCharaDeserialized);
        }

        if (!SVO.isfavoriteCharaDeserialized)
            return;
        // The helper goes to SUB_DEFAULT whoever it is. The element favourites find their place by
        // their own element, so that is asked only after the person has been read.
        DeserializeSubFavorite(a_chara_array, DictionaryUtil.GetDictionary(a_response, "helper_chara"), static _ => FavoriteCharaIndex.SUB_DEFAULT);
        foreach (var character in DictionaryUtil.GetListDictionary(a_response, "element_favorite_chara"))
            DeserializeSubFavorite(a_chara_array, character, static character => character.element.ToFavoriteCharaIndex());
    }

    /// <summary>Once the tables are there: what the log-in's answer has left open.</summary>
    public static void CompleteFavorite()
    {
        // Does nothing if the main favourite is complete already, if no raw data was kept or if
        // the place is empty. A second call therefore does no harm, which matters because
        // completing adds slots and sheets to what is there.
        if (SVO.isfavoriteCharaDeserialized || SVO.favoriteCharaDictionary is not { } favorite
            || SVO.user_data.favorite.chara_array[(int)FavoriteCharaIndex.MAIN] is not { } main)
            return;
        ContinueListDeserialize_chara(favorite, main);
        SVO.isfavoriteCharaDeserialized = true;
    }

    /// <summary>
    /// The player's favourites are people of his own list, so that what changes there shows on every page; who stands in at home looks as there.
    /// Not before the data load has completed them.
    /// </summary>
    public static void TakeOwnFavorites()
    {
        // Both conditions are needed. Were a person of the list swapped in before CompleteFavorite
        // had run, that method would complete an already complete object and give it its slots
        // twice.
        if (!SVO.m_CallCharaProxyList || !SVO.isfavoriteCharaDeserialized)
            return;
        var favorites = SVO.user_data.favorite.chara_array;
        // A favourite that is not found in the list keeps the object read from the answer.
        for (var place = 0; place < favorites.Length; place++)
            if (favorites[place] is { } favorite)
                favorites[place] = CharaVO.SerchFrom_chara_id(favorite.chara_id) ?? favorite;
        if (CharaVO.SerchFrom_chara_id(SVO.user_data.substitute_chara_id) is { is_salvage: false } substitute)
            SVO.user_data.SetCharaVOToSubstituteChara(substitute);
    }

    public static void DeserializeSubFavorite(CharaVO?[] a_favorite_array,
        Dictionary<string, object?>? a_response, Func<CharaVO, FavoriteCharaIndex> a_index_callback)
    {
        // Null and an empty dictionary both mean that there is no such favourite, and the place
        // stays as it is.
        if (a_response is not { Count: > 0 })
            return;
        var character = ListDeserialize_chara(a_response, true);
        // MAIN is refused because it is filled from "favorite_chara" alone, and MAX because it is
        // no place. If two people share an index, the later one stays.
        if (a_index_callback(character) is not (FavoriteCharaIndex.MAIN or FavoriteCharaIndex.MAX) and var index)
            a_favorite_array[(int)index] = character;
    }
}
