/*
 * Hands a person's id and MiniCharaFileName on to the loaders that take them separately, passing
 * the callback through unchanged, even when null.
 */
namespace Tomoshibi;

public static partial class ResourceUtil
{
    public static void LoadMiniChara(CharaVO chara_vo, Action<Node?>? callbackLoadFinished) =>
        LoadMiniCharaByFileName(chara_vo.chara_id, chara_vo.MiniCharaFileName, callbackLoadFinished);
    public static void LoadMiniCharaLight(CharaVO chara_vo, Action<Node?>? callbackLoadFinished) =>
        LoadMiniCharaLightByIdAndFileName(chara_vo.chara_id, chara_vo.MiniCharaFileName, callbackLoadFinished);
}
