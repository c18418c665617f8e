/*
 * Shows and moves the pictures of the story screen. Backgrounds use two pictures: a quick change
 * writes picture 0, a slow one writes picture 1 and lets mfBgFadeTask fade picture 0 out, one step
 * a call, until it takes over the new sprite. People stand on CHARA_LAYER_MAX layers, and methods
 * that take a layer do nothing, or return null, for one out of range. Shaking is a looping tween
 * that runs until the matching stop, and a person then returns to the place remembered in
 * m_BeforeShakeCharaPosition.
 */
namespace Tomoshibi;

/// <summary>Places, people and tints.</summary>
public sealed partial class AdventureUI
{
    const float CHARA_SHAKE_X = 3f, SHAKE_CHARA_ADD_POS_Z = 5f;
    const int CHARA_LAYER_MAX = 2;
    const float IN_Z_VALUE_DISPLAY_TO_FRONT = -1f, IN_Z_VALUE_DISPLAY_TO_BACK = 1f;
    const float BackgroundShake = 12f;
    const float _fBgFadeAdd = 0.25f;
    const float TurnOfDirection = -30f;

    [Wired] Node m_BGParent = null!;
    /// <summary>The picture that is seen, and the one that comes.</summary>
    [Wired] Image[] m_BgImages = [];
    [Wired] CanvasGroup[] m_BgCanvass = [];
    [Wired] AdventureCrossImage[] m_CharCrossImages = [];
    [Wired] AdventureShakeCtrl[] m_CharImages = [];
    [Wired] Node[] m_CharCtrlBases = [];
    [Wired] public Node[] m_CharEmoteBases = [];
    [Wired] Node[] m_CharEffectBases = [];
    [Wired] Node[] m_CharEffects = [];
    [Wired] public Node[] m_ScreenEffects = [], m_BackGroundEffects = [];
    [Wired] Image[] m_ScreenEffectImage = [], m_BackGroundEffectImage = [];
    readonly Color[] m_ScreenEffectColor = new Color[(int)AdventureConst.ScreenEffectColorType.COLOR_MAX];
    /// <summary>
    /// Where StopEmoteShake puts a person back. mfSetEmoteCharLayerPos writes it, and Init clears
    /// it to the origin.
    /// </summary>
    readonly Vector2[] m_BeforeShakeCharaPosition = new Vector2[CHARA_LAYER_MAX];
    bool _tIsBgFade;
    float _fBgFadeAlpha = 1f;

    static bool IsLayer(int layer) => layer is >= 0 and < CHARA_LAYER_MAX;

    /// <summary>
    /// A slow change puts the new sprite into picture 1 at full alpha and starts from whatever
    /// alpha picture 0 has now; fBgAlpha counts for a quick change only.
    /// </summary>
    public void mfSetBgImage(Sprite sSprTmp, bool tIsQuick, float fBgAlpha)
    {
        var layer = tIsQuick ? 0 : 1;
        m_BgCanvass[layer].Alpha = tIsQuick ? fBgAlpha : 1f;
        (m_BgImages[layer].Color, m_BgImages[layer].Sprite) = (Color.White, sSprTmp);
        m_BgCanvass[layer].Node.Active = true;
        if (tIsQuick)
            return;
        _fBgFadeAlpha = m_BgCanvass[0].Alpha;
        _tIsBgFade = true;
    }

    public void mfBgFadeTask()
    {
        if (!_tIsBgFade)
            return;
        // From alpha 1 the calls show 0.75, 0.5 and 0.25, and the fourth reaches 0 and ends the
        // fade.
        _fBgFadeAlpha -= _fBgFadeAdd;
        if (_fBgFadeAlpha > 0f)
        {
            m_BgCanvass[0].Alpha = _fBgFadeAlpha;
            return;
        }
        (m_BgImages[0].Sprite, m_BgImages[0].Color) = (m_BgImages[1].Sprite, Color.White);
        // Picture 0 holds the new sprite by now, so it returns at full alpha while picture 1 is
        // switched off and emptied. The next fade thus finds both in the same roles.
        m_BgCanvass[0].Node.Active = true;
        m_BgCanvass[1].Node.Active = false;
        m_BgImages[1].Sprite = null;
        m_BgCanvass[0].Alpha = m_BgCanvass[1].Alpha = _fBgFadeAlpha = 1f;
        _tIsBgFade = false;
    }

    public void mfSetBgDisp(bool tGoDisp)
    {
        m_BgCanvass[0].Node.Active = tGoDisp;
        m_BgCanvass[0].Alpha = tGoDisp ? 1f : 0f;
        m_BgImages[0].Color = Color.White.WithAlpha(tGoDisp ? 1f : 0f);
    }

    public bool mfIsBgDisp() => m_BgCanvass[0].Node.Active;
    public bool mfIsBgCrossFade() => _tIsBgFade;

    public void SetShakeBG(int shake, float cycle)
    {
        Tweens.Stop(m_BGParent);
        // Y starts again from 0, wherever the last swing was stopped, so the new one runs between
        // 0 and 12. With shake below 1 the background just rests at 0.
        m_BGParent.LocalPosition = m_BGParent.LocalPosition with { Y = 0f };
        if (shake >= 1)
            Tweens.Move(m_BGParent, m_BGParent.LocalPosition with { Y = BackgroundShake }, cycle, Ease.Linear, loop: TweenLoop.PingPong);
    }

    public void mfSetCharImage(Sprite sSprTmp, bool tIsQuick, int iLayer, Vector2 sPos)
    {
        if (!IsKnown(iLayer))
            return;
        m_CharCrossImages[iLayer].mfSetPosition(sPos);
        m_CharCrossImages[iLayer].mfSetImage(sSprTmp, tIsQuick);
    }

    public void mfSetCharDisp(int iLayer, bool tGoDisp)
    {
        if (IsKnown(iLayer))
            m_CharCrossImages[iLayer].mfSetDisp(tGoDisp);
    }

    public void mfSetCharClear(int iLayer)
    {
        if (IsKnown(iLayer))
            m_CharCrossImages[iLayer].mfClear();
    }

    /// <summary>
    /// Refuses a layer outside the range and logs it, where IsLayer alone refuses in silence.
    /// </summary>
    static bool IsKnown(int layer)
    {
        if (!IsLayer(layer))
            Log.Error($"LeyerOver![{layer}]");
        return IsLayer(layer);
    }

    public void mfSetCharDispAll(bool tGoDisp)
    {
        foreach (var person in m_CharCrossImages)
            person.mfSetDisp(tGoDisp);
    }

    public void mfSetCharClearAll()
    {
        foreach (var person in m_CharCrossImages)
            person.mfClear();
    }

    public AdventureShakeCtrl? mfGetCharLayerP(int iLayerID) => IsLayer(iLayerID) ? m_CharImages[iLayerID] : null;
    public Node? mfGetEmoteCharLayerP(int iLayerID) => IsLayer(iLayerID) ? m_CharCtrlBases[iLayerID] : null;

    /// <summary>
    /// Also sets Z to 0, so a person who was in front loses that mark, and the next
    /// mfSetFrontEmoteCharLayerP does its work again instead of returning early.
    /// </summary>
    public void mfSetEmoteCharLayerPos(int iLayerID, Vector2 v2Pos)
    {
        if (!IsLayer(iLayerID))
            return;
        m_CharCtrlBases[iLayerID].LocalPosition = new(v2Pos, 0f);
        m_BeforeShakeCharaPosition[iLayerID] = v2Pos;
    }

    public void mfSetFrontEmoteCharLayerP(int iLayerID)
    {
        if (!IsLayer(iLayerID) || m_CharCtrlBases[iLayerID].LocalPosition.Z == IN_Z_VALUE_DISPLAY_TO_FRONT)
            return;
        // Writes both layers, so that one alone carries the front value that the test above looks
        // for.
        for (var layer = 0; layer < CHARA_LAYER_MAX; layer++)
            m_CharCtrlBases[layer].LocalPosition = m_CharCtrlBases[layer].LocalPosition with { Z = layer == iLayerID
                ? IN_Z_VALUE_DISPLAY_TO_FRONT : IN_Z_VALUE_DISPLAY_TO_BACK };
        // Our canvases draw by order, not by depth.
        m_CharCtrlBases[iLayerID].MoveToFront();
    }

    public void mfSetFrontCharLayerP(int iLayerID)
    {
        if (IsLayer(iLayerID))
            m_CharCrossImages[iLayerID].Node.MoveToFront();
    }

    public void StartEmoteShake(int layerID, float cycle)
    {
        if (!IsLayer(layerID))
            return;
        var person = m_CharCtrlBases[layerID];
        // 1 - layerID is the other person only as long as there are two layers. The higher sibling
        // index counts as in front, and that person moves 5 towards the front in Z, the other 5 to
        // the back.
        var isInFront = m_CharCtrlBases[1 - layerID].SiblingIndex < person.SiblingIndex;
        person.LocalPosition += Vector3.UnitZ * (isInFront ? -SHAKE_CHARA_ADD_POS_Z : SHAKE_CHARA_ADD_POS_Z);
        Tweens.Move(person, person.LocalPosition + Vector3.UnitX * CHARA_SHAKE_X, cycle, Ease.Linear, loop: TweenLoop.PingPong);
    }

    public void StopEmoteShake(int layerID)
    {
        if (!IsLayer(layerID))
            return;
        Tweens.Stop(m_CharCtrlBases[layerID]);
        // Takes back both the swing and the depth that StartEmoteShake added, by writing the
        // remembered place with Z 0.
        m_CharCtrlBases[layerID].LocalPosition = new(m_BeforeShakeCharaPosition[layerID], 0f);
    }

    /// <summary>A sign beside somebody's head: a heart, a drop, a question.</summary>
    public void ShowCharEffect(int layerID, string person, int number, float size)
    {
        // Besides a valid layer and number, this needs a row for the person with at least two
        // position values; otherwise no sign is shown.
        if (!IsLayer(layerID) || number < 0 || number >= m_CharEffects.Length
            || chara_effect_mast_Proxy.Get_chara_effect_mast_VO(person, number) is not { effect_position: [var x, var y, ..] } row)
            return;
        // The wired effect serves as a template and stays; the copy under the person's base is
        // what ClearCharEffects destroys.
        var effect = Node.Copy(m_CharEffects[number], m_CharEffectBases[layerID]);
        effect.Active = true;
        effect.LocalPosition = new(x, y, 0f);
        // The question is tilted by direction * -30 degrees and takes no notice of size. Other
        // signs are mirrored in X for direction 1: size 2 gives a scale of (-2, 2, 2).
        if (number == (int)ScriptCommandConst.CharaEffectType.CHAR_EFFECT_QUESTION)
            effect.LocalEulerAngles = new(0f, 0f, row.direction * TurnOfDirection);
        else
            effect.LocalScale = new(row.direction == 1 ? -size : size, size, size);
    }

    public void ClearCharEffects(int layerID)
    {
        // Walks over an array copy of the children, so that destroying one can't disturb the list
        // being walked.
        if (IsLayer(layerID))
            foreach (var effect in m_CharEffectBases[layerID].Children.ToArray())
                EngineObject.Destroy(effect);
    }

    public void ChangeScreenEffectColor(int changeColorId, int effectId)
    {
        if (changeColorId < 0 || changeColorId >= m_ScreenEffectColor.Length)
            Log.Error($"画面効果の色の指定が不正です color:{changeColorId}");
        else
            Tint(m_ScreenEffectImage, m_ScreenEffectColor[changeColorId]);
    }

    public void ChangeScreenEffectColor(string colorCode, int effectId) => Tint(m_ScreenEffectImage, colorCode, "画面効果");
    public void ChangeBackGroundEffectColor(string colorCode, int effectId) => Tint(m_BackGroundEffectImage, colorCode, "背景効果");

    static void Tint(Image[] images, string code, string what)
    {
        // Takes a code with or without its leading '#'. One that can't be read is logged, and the
        // images keep their colour.
        if (Color.TryParse(code.StartsWith('#') ? code : "#" + code, out var color))
            Tint(images, color);
        else
            Log.Error($"{what}の色の指定が不正です color:{code}");
    }

    static void Tint(Image[] images, Color color)
    {
        // Each image keeps its own alpha, so a tint changes the hue and never how opaque the
        // effect is.
        foreach (var image in images)
            image.Color = color.WithAlpha(image.Color.A);
    }
}
