/*
 * Turns ids, counts, table rows and experience tables into texts, colours, icons and places for
 * display, holding no state of its own. The experience helpers work as a chain: GetReachedExpTable
 * cuts a table to its last two steps, or to one at the highest level, and GetExpFromValue and
 * GetExpToValue make fractions of what is left. IsLevelMax is their shared test, so a single step
 * reads as full. PlaceMiniChara likewise leans on GetMiniCharaOffsetY for the height and on
 * SetMiniCharaForUI for the drawing order.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

public static partial class OutGameUtility
{
    public enum IconType { Item, Accessory, Character, Etc }

    /// <summary>Three lines at most; what is missing is empty, a further line is dropped.</summary>
    public static string[] ParseMessage(string message)
    {
        // The written breaks must become real ones before the split. Split gives at least one part
        // even for an empty text, so lines[0] is there.
        var lines = message.ToCorrectLine().Split('\n');
        return [lines[0], lines.ElementAtOrDefault(1) ?? "", lines.ElementAtOrDefault(2) ?? ""];
    }

    /// <summary>A longer name is written smaller.</summary>
    public static void AdjustNameText(Text text, string name)
    {
        // Seven characters get size 20, eight 19, nine 16, and ten or more 14; the height is
        // shifted along with the size.
        var (size, y) = name.Length switch { < 8 => (20, 0.5f), 8 => (19, 0f), 9 => (16, 0f), _ => (14, -1f) };
        text.Value = name;
        text.Size = size;
        text.Node.AnchoredPosition = new(0f, y);
    }

    /// <summary>The beginning of an id tells what it is.</summary>
    public static IconType GetIconType(string id) => id switch
    {
        _ when Begins(id, "cos", "bg", "i") => IconType.Item,
        _ when Begins(id, "c") => IconType.Character,
        _ when Begins(id, "mr", "r") => IconType.Accessory,
        _ => IconType.Etc,
    };

    /// <summary>
    /// The comparison is ordinal and knows nothing of longer matches, so the order of the cases in
    /// GetIconType decides: "cos1" also begins with "c" and would become a Character if "c" were
    /// asked first. An empty id matches no case and ends as Etc.
    /// </summary>
    static bool Begins(string id, params ReadOnlySpan<string> starts)
    {
        foreach (var start in starts)
            if (id.StartsWith(start, StringComparison.Ordinal))
                return true;
        return false;
    }

    /// <summary>
    /// The pivot is the middle of the left edge, so the picture extends to the right of its
    /// position.
    /// </summary>
    public static Sprite GetSpriteFromTexture(Texture texture) => new(texture, pivot: new(0f, 0.5f));

    /// <summary>Null when the bytes are no picture.</summary>
    public static Texture? GetTexture2DPlaneForWebImage(byte[] bytes) => Texture.Decode(bytes);

    /// <summary>
    /// Division rounded up, for counts of zero or more: 9 by 3 gives 3, 10 by 3 gives 4. A
    /// denominator of zero throws.
    /// </summary>
    public static int GetListCount(int numerator, int denominator) => numerator / denominator + (numerator % denominator != 0 ? 1 : 0);

    /// <summary>
    /// These three cap only the number returned for display; a smaller count passes unchanged.
    /// </summary>
    public static long GetDispCopperCoin(long count) => Math.Min(count, OutGameConst.MAX_COPPER_COIN_NUMBER);
    public static long GetDispPVPCoin(long count) => Math.Min(count, OutGameConst.MAX_PVP_COIN_NUMBER);
    public static long GetDispExchangeTicket(long count) => Math.Min(count, OutGameConst.MAX_EXCHANGE_TICKET_NUMBER);

    public static string GetCoinName(RewardType type) => type switch
    {
        RewardType.GOLD_COIN => text_mast_Proxy.Get_string("CURRENCY_GOLD_NAME"),
        RewardType.COPPER_COIN => text_mast_Proxy.Get_string("CURRENCY_COPPER_NAME"),
        RewardType.SILVER_COIN => text_mast_Proxy.Get_string("CURRENCY_SILVER_NAME"),
        _ => "",
    };

    /// <summary>
    /// A missing row makes its case null, and the last fallback turns that into an empty text, the
    /// same as for an unknown type.
    /// </summary>
    public static string GetRewardItemName(string type, string id) => type switch
    {
        OutGameConst.rewardtype_chara => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)?.chara_name,
        OutGameConst.rewardtype_accessory => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id)?.accessory_name,
        OutGameConst.rewardtype_item => item_mast_Proxy.GetItemNameFromID(id),
        _ => "",
    } ?? "";

    public static Color GetTextBaseColorByAttackElement(ATTACK_ELEMENT element) => GetTextBaseColorByAttackElement((int)element);

    /// <summary>
    /// The range is checked first, so a number without a colour gives a clear one instead of an
    /// exception.
    /// </summary>
    public static Color GetTextBaseColorByAttackElement(int element) =>
        element >= 0 && element < OutGameConst.textBaseColorByAttackElement.Count ? OutGameConst.textBaseColorByAttackElement[element] : Color.Clear;

    /// <summary>The elements on an accessory's icon; one past the last stands for skills of a special kind.</summary>
    public static List<uint> GetElementForSkillIcon(accessory_mast_VO row)
    {
        // Anything but a skill accessory has exactly one element, taken straight from its row.
        if (row.accessory_type != "skl")
            return [(uint)row.element_type];
        if (row.accessory_sub_type != "nor")
            return [(uint)ATTACK_ELEMENT.MULTIPLE + 1];
        // The element meant for view wins. Only when it parses to NON are the real ones listed,
        // one entry for each name between commas.
        var shown = ATTACK_ELEMENT_Extension.Parse(row.view_attack_elements);
        return shown != ATTACK_ELEMENT.NON ? [(uint)shown] : [.. row.attack_elements.Split(',').Select(name => (uint)ATTACK_ELEMENT_Extension.Parse(name))];
    }

    /// <summary>The formal numerals from zero to ten.</summary>
    public static List<string> GetOldNumeric() => text_mast_Proxy.Get_string("OLD_NUMERIC").Select(static numeral => numeral.ToString()).ToList();

    /// <summary>
    /// The list is indexed by value and must reach up to Ten, as the one from GetOldNumeric is
    /// meant to; the number must not be negative.
    /// </summary>
    public static string ConvertOldNumeric(List<string> list, int number)
    {
        // A larger number is logged and shown as 99, since only one digit can stand before the
        // ten.
        if (number > 99)
        {
            Log.Error("大字変換は0~99までしかできません。");
            number = 99;
        }
        const int Ten = OutGameConst.MAX_OLD_NUMERIC_NUM;
        if (number <= Ten)
            return list[number];
        // Tens digit, ten, ones digit: 15 is ten-five without a leading one, 20 is two-ten without
        // a zero, 25 is two-ten-five.
        return (number < 20 ? "" : list[number / 10]) + list[Ten] + (number % 10 == 0 ? "" : list[number % 10]);
    }

    /// <summary>
    /// DayOfWeek counts from Sunday as 0, so the names must begin with Sunday. A name missing from
    /// the list gives an empty text.
    /// </summary>
    public static string GetDayOfWeek(DayOfWeek day, string names) => names.Split(',').ElementAtOrDefault((int)day) ?? "";

    public static string[] GetStringMasterToComma(string? text)
    {
        // The warning does not end the call: null gives an empty array, an empty text one empty
        // entry, and "null" comes back as an entry.
        if (text.IsNullOrNullStringOrEmpty())
            Log.Warning("Args text is NullOrEmpty");
        return text?.Split(',') ?? [];
    }

    public static bool IsDisplayCharaInfo(string text) => text != OutGameConst.NON_DISPLAY_CHARA_INFO_STR;

    /// <summary>Where an element stands in the picture: left, distance from the top, width, height, in whole pixels.</summary>
    public static Vector4 GetScreenPointFromLocalRect(Node rect, Node parent, Camera camera)
    {
        // The corners are added to the local position and carried to the world by the parent, so
        // the element's own turn and scale are not counted.
        var at = rect.LocalPosition;
        var topLeft = camera.WorldToScreen(parent.TransformPoint(at + new Vector3(rect.Rect.X, rect.Rect.YMax, 0f)));
        var bottomRight = camera.WorldToScreen(parent.TransformPoint(at + new Vector3(rect.Rect.XMax, rect.Rect.Y, 0f)));
        // Screen heights count from the bottom, the result from the top: in a window 1080 high, a
        // top edge at 1000 gives 80. The casts drop fractions.
        return new((int)topLeft.X, (int)(Window.Height - topLeft.Y), (int)(bottomRight.X - topLeft.X), (int)(topLeft.Y - bottomRight.Y));
    }

    /// <summary>Stands a small figure in its place on a canvas, so many canvas units high as it is units high itself.</summary>
    public static void PlaceMiniChara(Node character, Node place, string charaId, float size)
    {
        // The parent comes first, because the turn, scale and position set below are counted from
        // it.
        character.SetParent(place, keepWorldPlace: false);
        character.LocalEulerAngles = Vector3.Zero;
        character.LocalScale = new(size, size, 1f);
        character.LocalPosition = new(0f, GetMiniCharaOffsetY(charaId, size), 0f);
        SetMiniCharaForUI(character);
    }

    public static void SetMiniCharaForUI(Node character)
    {
        character.Layer = OutGameConst.LAYER_NAME_UI;
        var renderer = character.Get<Renderer>();
        // A node without a renderer gets only the layer.
        if (renderer != null)
            renderer.SortingOrder = OutGameConst.defaultMiniCharaOrderInLayer;
    }

    /// <summary>
    /// The row's height is in the figure's own units, so it grows with the scale: 2 at scale 50
    /// gives -100. Without a row the figure is not shifted.
    /// </summary>
    public static float GetMiniCharaOffsetY(string charaId, float scale) =>
        chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(charaId) is { } row ? -(row.mini_chara_position_y * scale) : 0f;

    /// <summary>A table with fewer than two steps belongs to the highest level.</summary>
    public static bool IsLevelMax(List<long> table) => table.Count < 2;

    /// <summary>What a growth's table leaves to its owner: where the reached level begins and, unless it is the highest, where the next one does.</summary>
    public static List<long> GetReachedExpTable(List<long> table, bool isHighest) => IsLevelMax(table) ? table : table[^2..(isHighest ? ^1 : ^0)];

    /// <summary>
    /// Share of the way from the first step to the second: with steps 100 and 300, 150 gives 0.25.
    /// The result is not clamped.
    /// </summary>
    public static float GetExpFromValue(List<long> table, long exp) => IsLevelMax(table) ? 1f : (float)(exp - table[0]) / (table[1] - table[0]);

    /// <summary>
    /// Whole levels gained plus the share within the last step: from level 3 to 5, with last steps
    /// 300 and 500 and 400 reached, it is 2.5. A table at the highest level gives 1 however many
    /// levels were gained.
    /// </summary>
    public static float GetExpToValue(List<long> table, int levelAfter, int levelBefore, long expAfter) =>
        IsLevelMax(table) ? 1f : levelAfter - levelBefore + (float)(expAfter - table[^2]) / (table[^1] - table[^2]);

    /// <summary>
    /// The number after the first two characters must lie in the range, both ends included; a short
    /// id or one without a number is simply false.
    /// </summary>
    public static bool isHappyboxByItemId(string itemId) =>
        itemId.Length > 2 && int.TryParse(itemId.AsSpan(2), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
        && number >= OutGameConst.happybox_itemid_range[0] && number <= OutGameConst.happybox_itemid_range[1];

    /// <summary>
    /// Both swap the first two characters of the id for a prefix from the server's defines; a
    /// shorter id throws.
    /// </summary>
    public static string getHappyboxItemId(string goodsId) => SVO.common_defines.campaign_shop_item_icon + goodsId[2..];
    public static string getHappyboxWebSKey(string goodsId) => SVO.common_defines.campaign_shop_web_skey + goodsId[2..];

    /// <summary>
    /// The empty case is answered before the draw, as there would be no index to pick.
    /// </summary>
    public static string GetRandomKeys(string[] keys) => keys.Length == 0 ? "" : keys[Dice.Range(0, keys.Length)];

    public static void PlayRandomIntroVoice() =>
        SA.m_SoundManagerCtrl.PlayVoice(GetRandomKeys([OutGameConst.infoBoardVoiceButtonVoiceKey, OutGameConst.infoBoardVoiceButtonVoiceKey2]), 1f, 1f);

    /// <summary>
    /// Nothing happens until the coroutine is run; the callback follows once the wait is over.
    /// </summary>
    public static IEnumerator CoWaitTime(float seconds, Action callback)
    {
        yield return Wait.Seconds(seconds);
        callback();
    }

    /// <summary>A desktop's screen does not turn.</summary>
    public static void SetScreenOrientationAutoRotation(bool isEnabled) { }

    /// <summary>
    /// Empties the slots of the caller's own array; the materials themselves are not touched.
    /// </summary>
    public static void ReleaseMaterial(Material?[] materials) => Array.Clear(materials);
    public static void ReleaseMaterial(Material? material) { }
}
