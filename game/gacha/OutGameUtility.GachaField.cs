/*
 * Loads the background pictures of a gacha stage and hands them to the field that shows them. Each
 * SetGachaFieldImg checks the type, picks a folder and a list of names, and lets LoadFieldPictures
 * fetch them one at a time into the static m_GachaFieldTextures. When the last one has arrived,
 * the field gets its textures and only then the caller's callback runs. Coin and event stages
 * share the same slots, so finish one load before starting the next.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

public static partial class OutGameUtility
{
    /// <summary>
    /// The values are indexes into m_GachaFieldTextures and into both name lists, so the order here
    /// and there must change together. MAX gives the number of slots.
    /// </summary>
    public enum GachaFieldPath { bg1, bg6, texture_01, tourou_texture, EVENT_TYPE_MAX, wood_texture, MAX }

    /// <summary>
    /// The null keeps the place of EVENT_TYPE_MAX, so that the wood picture stays at index 5. For
    /// coins the slot texture_01 holds the leaf picture.
    /// </summary>
    static readonly string?[] coinPictures = [renditionFieldName_bg1, renditionFieldName_bg6,
        renditionFieldName_leaf_texture, renditionFieldName_tourou_texture, null, renditionFieldName_wood_texture];
    static readonly string?[] eventPictures = [renditionFieldName_bg1, renditionFieldName_bg6,
        renditionFieldName_texture_01, renditionFieldName_tourou_texture];

    public static readonly Texture?[] m_GachaFieldTextures = new Texture?[(int)GachaFieldPath.MAX];
    public static int GachaLoadImageCount;

    /// <summary>Brings the pictures of a stage for draws with coins, one after another.</summary>
    public static void SetGachaFieldImg(RenditionFieldType fieldType, GachaField field, Action? callbackFinished)
    {
        // After a wrong type callbackFinished is not called, so a caller must not wait for it.
        if (fieldType is not (RenditionFieldType.GOLD or RenditionFieldType.COPPER))
        {
            Log.Error($"タイプが異常です!! type{fieldType}");
            return;
        }
        LoadFieldPictures(fieldType == RenditionFieldType.GOLD ? RenditionGold : RenditionCopper, coinPictures, () =>
        {
            field.SetFieldTexture(fieldType, Picture(GachaFieldPath.bg1), Picture(GachaFieldPath.wood_texture),
                Picture(GachaFieldPath.bg6), Picture(GachaFieldPath.tourou_texture), Picture(GachaFieldPath.texture_01));
            callbackFinished?.Invoke();
        });
    }

    /// <summary>Brings the pictures of an event's stage, one after another.</summary>
    public static void SetGachaFieldImg(RenditionFieldType fieldType, GachaEventField field, Action? callbackFinished)
    {
        if (fieldType != RenditionFieldType.EVENT)
        {
            Log.Error($"イベントタイプではありません!! type{fieldType}");
            return;
        }
        LoadFieldPictures(RenditionEvent, eventPictures, () =>
        {
            field.SetFieldTexture(Picture(GachaFieldPath.bg1), Picture(GachaFieldPath.bg6),
                Picture(GachaFieldPath.texture_01), Picture(GachaFieldPath.tourou_texture));
            callbackFinished?.Invoke();
        });
    }

    /// <summary>
    /// Empties the slots only; it does not itself unload a texture.
    /// </summary>
    public static void ReleaseGachaFieldImage() => Array.Clear(m_GachaFieldTextures);

    static Texture? Picture(GachaFieldPath place) => m_GachaFieldTextures[(int)place];

    static void LoadFieldPictures(string folder, string?[] names, Action finished)
    {
        GachaLoadImageCount = 0;
        LoadFrom(GachaLoadImageCount);

        void LoadFrom(int place)
        {
            // Skips places without a name. For coins the loads go 0, 1, 2, 3, 5, and place 6
            // equals the length and ends the chain.
            while (place < names.Length && names[place] is null)
                place++;
            if (place == names.Length)
                finished();
            else
                ResourceUtil.LoadRenditionFieldImage(folder, names[place]!, texture =>
                {
                    // Stored before the next load starts, so all slots of the list are written
                    // when finished runs.
                    m_GachaFieldTextures[place] = texture;
                    LoadFrom(place + 1);
                });
        }
    }
}
