/*
 * Merges what an answer granted into the session's shared lists in SVO: accessories, people, items
 * and stories. TakeGranted runs the four readers in a fixed order, and each one reads its own key
 * of the answer. Accessories are appended, people are replaced or added, and items get their new
 * totals. Stories are attached to a person who is already in the list, which is why they are read
 * last.
 */
namespace Tomoshibi;

public static partial class PresentBoxProxy
{
    /// <summary>All that an answer granted. People come before their stories, which look at them.</summary>
    public static void TakeGranted(Dictionary<string, object?> a_response, PresentBoxUICtrl? uiCtrl = null)
    {
        AccessoryListDeserialize(a_response, uiCtrl);
        CharaListDeserialize(a_response);
        ItemListDeserialize(a_response);
        CharaStoryListDeserialize(a_response);
    }

    /// <summary>How many of an answer's rewards wait in the box. What says of itself that it doesn't was given at once.</summary>
    public static int CountPresents(List<Dictionary<string, object?>> rewards) =>
        rewards.Count(static reward => !reward.ContainsKey("present") || DictionaryUtil.GetBool(reward, "present"));

    /// <summary>
    /// The screen gets a list of its own with the same accessory objects as SVO.accessory_list, so
    /// a change to one of them shows in both.
    /// </summary>
    public static void AccessoryListDeserialize(Dictionary<string, object?> a_response, PresentBoxUICtrl? uiCtrl)
    {
        // ToList reads the answer once; a lazy sequence would be run twice and give the screen
        // other objects than the shared list.
        var accessories = DictionaryUtil.GetObjects(a_response, "accessory_got").Select(AccessoryProxy.ListDeserialize_accessory).ToList();
        SVO.accessory_list.accessory.AddRange(accessories);
        if (uiCtrl != null)
            uiCtrl.accessoryList.accessory = accessories;
    }

    /// <summary>Who is there already is renewed in place.</summary>
    public static void CharaListDeserialize(Dictionary<string, object?> a_response)
    {
        // The shared list itself is edited, but a renewed person is a new object. References to
        // the old CharaVO go stale, hence the steps after the loop.
        var owned = SVO.chara_list.chara;
        foreach (var entry in DictionaryUtil.GetObjects(a_response, "chara_got"))
        {
            var chara = CharaProxy.ListDeserialize_chara(entry, true);
            // Must be asked before adding. A person named twice in one answer is added by the
            // first entry and replaced by the second.
            var known = owned.Exists(other => other.chara_id == chara.chara_id);
            for (var i = 0; i < owned.Count; i++)
                if (owned[i].chara_id == chara.chara_id)
                    owned[i] = chara;
            if (!known)
                owned.Add(chara);
        }

        // The parties and the favourites are the player's own records.
        if (SVO.m_CallPartyProxyList)
            SVO.party_list.SetReference();
        // Runs even if nobody was granted.
        CharaProxy.TakeOwnFavorites();
    }

    /// <summary>
    /// Sets new totals for items already held and adds the others. Nothing is read until the item
    /// master has loaded, because each ItemVO looks up its row when it is made and the sort needs
    /// that row.
    /// </summary>
    public static void ItemListDeserialize(Dictionary<string, object?> a_response)
    {
        const string Costume = "cos";
        if (!item_mast_Proxy.mfIsLoadFinish())
            return;
        var items = SVO.item_list.items;
        var before = items.Count;
        foreach (var entry in DictionaryUtil.GetObjects(a_response, "item_got"))
        {
            var item = ItemBoxProxy.ListDeserializeItemPresentBox(entry);
            // A costume belongs to a person, so the flag of the people's list is cleared, whether
            // or not the item was held before.
            if (item.item_id.Contains(Costume, StringComparison.Ordinal))
                SVO.m_CallCharaProxyList = false;
            // The count was read from cnt_after, a total: with 3 held and 2 granted it says 5, and
            // adding it would give 8.
            if (ItemBoxProxy.IsSameItemIdInList(item.item_id))
                ItemBoxProxy.AfterCountInList(item.item_id, item.cnt);
            else
                items.Add(item);
        }
        // Only counts have changed, so the order still holds.
        if (items.Count == before)
            return;
        // Items without a master row go last, and equal numbers keep their order. ToList has to
        // come before Clear, or the sort would read an emptied list; refilling keeps the same list
        // object for those who hold it.
        var sorted = items.OrderBy(static item => item.m_item_mast_VO?.no ?? int.MaxValue).ToList();
        items.Clear();
        items.AddRange(sorted);
    }

    public static void CharaStoryListDeserialize(Dictionary<string, object?> a_response) =>
        CharaStoryListDeserialize(DictionaryUtil.GetListDictionary(a_response, "chara_story_open"));

    /// <summary>
    /// Null entries are skipped. So is a story without a condition row, or one whose person isn't
    /// in the list.
    /// </summary>
    public static void CharaStoryListDeserialize(IEnumerable<Dictionary<string, object?>?> a_dictionary)
    {
        foreach (var entry in a_dictionary.OfType<Dictionary<string, object?>>())
        {
            var story = CharaProxy.ListDeserialize_CharaStory(entry, false);
            if (story.m_chara_story_condition_mast_VO is { } row && SVO.chara_list.GetCharaVOByCharaId(row.chara_id) is { } chara)
                SetStoryOpen(chara, story);
        }
    }

    /// <summary>Whether it can be read is for the person's level and trust to say. Main and costume stories have their places already.</summary>
    public static void SetStoryOpen(CharaVO chara, CharaStoryVO story)
    {
        if (story.m_chara_story_condition_mast_VO is not { } row)
            return;
        story.read = false;
        // Both limits count from the value itself: with level 10 and trust 3 asked for, a person
        // at level 10 and trust 2 still finds it closed.
        story.open = chara.level >= row.chara_level && chara.trust_level >= row.chara_trust_level;
        // The result of Replace is ignored here and for costumes, so a main story whose
        // scenario_id isn't in the list is dropped.
        if (row.scenario_type == CharaStoryVO.SCENARIO_TYPE_MAIN)
            Replace(chara.chara_story.main, story);
        else if (row.scenario_type == CharaStoryVO.SCENARIO_TYPE_SUB)
        {
            // Whoever came with the same answer brought it already.
            if (!Replace(chara.chara_story.sub, story))
                chara.chara_story.sub.Add(story);
        }
        else if (row.scenario_type == CharaStoryVO.SCENARIO_TYPE_COSTUME)
            Replace(chara.chara_story.costume, story);
        else if (row.scenario_type == CharaStoryVO.SCENARIO_TYPE_AWAKE)
            chara.chara_story.awake.Add(story);
    }

    /// <summary>
    /// Swaps the first story with the same scenario_id and tells whether there was one; it never
    /// adds.
    /// </summary>
    static bool Replace(List<CharaStoryVO> stories, CharaStoryVO story)
    {
        var place = stories.FindIndex(known => known.scenario_id == story.scenario_id);
        if (place >= 0)
            stories[place] = story;
        return place >= 0;
    }
}
