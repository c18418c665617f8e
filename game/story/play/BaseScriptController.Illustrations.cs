/*
 * Carries out the script's commands for the illustrated people. PlayEmoteAction finds the layer's
 * EmoteCtrl and its view, then acts on them; its result tells PlayNextAction to go on (0), stop
 * until the next call (1) or run the command again (-1). Loading, showing and clearing are
 * therefore pairs: one command starts the work and a WAIT command repeats until it is done.
 * m_ReshowEmoteFlag remembers who belongs on screen, which OnSelected uses after a choice.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>The two living illustrations.</summary>
public abstract partial class BaseScriptController
{
    /// <summary>What the player has given that person to wear; null when the script decides.</summary>
    string? CostumeOf(string? character) =>
        _overwriteCostume && character is { Length: >= 6 } && !character.StartsWith("cos", StringComparison.Ordinal)
            ? m_ChangeCharaCostumeId.GetValueOrDefault(character[..6]) : null;

    /// <summary>
    /// A costume's file is its id with "psb" added; a name from the script is used as it stands.
    /// </summary>
    string FileOf(ScriptCommandEmoteAction action) =>
        CostumeOf(action._sArg_ChangeCharacter) is { } costume ? costume + "psb" : action._sArg_ChangeCharacter ?? "";

    public int PlayEmoteAction(ScriptCommandEmoteAction action)
    {
        ShowScreen();
        // Layer "2" is index 1. "0" becomes -1 and is ignored like any layer beyond the last.
        var layer = IndexOf(action._sArg_Layer);
        if (layer is < 0 or >= LayerCount)
            return 0;
        var (emote, view) = (m_EmoteCtrls[layer], m_EmoteRenderImageCtrls[layer]);
        if (emote == null || view == null)
            return 0;
        // The id without "psb", as animations and effects are looked up by person and not by file.
        var person = CostumeOf(action._sArg_ChangeCharacter) ?? action._sArg_ChangeCharacter ?? "";
        switch (action._Type)
        {
            case EmoteType.EMOTE_LOAD_CALL or EmoteType.EMOTE_RELOAD_CALL:
                view.Node.Active = true;
                emote.Init(true);
                emote.SetCheckTrust(false);
                emote.LoadPSB_FromAssetBundle(FileOf(action), null);
                return 1;
            case EmoteType.EMOTE_LOAD_WAIT or EmoteType.EMOTE_RELOAD_WAIT: return emote.IsLoadedFile() ? 0 : -1;
            case EmoteType.EMOTE_UNLOAD:
                if (emote.IsLoadedFile())
                    emote.UnloadPSB();
                view.Node.Active = false;
                break;
            // Passed over only when the view is open and flagged already. One that is open but not
            // flagged is still placed and turned anew.
            case EmoteType.EMOTE_SHOW when !view.IsOpen() || !m_ReshowEmoteFlag[layer]: BringIn(action, layer, view); break;
            case EmoteType.EMOTE_SHOW_WAIT: return view.IsOpen() ? 0 : -1;
            case EmoteType.EMOTE_PLAYTIMELINE: emote.PlayAnimation(action._sArg_EmoteLabel ?? "", action._iArg_EmoteFlag, true); break;
            case EmoteType.EMOTE_FACE: ShowFace(emote, action); break;
            // A switch number of 0 or more puts the command aside in _SwitchAnimActions; a
            // negative one plays at once in the case below.
            case EmoteType.EMOTE_PLAYMASTER when action._iArg_EmoteSwitch >= 0: _SwitchAnimActions.Add(action); break;
            case EmoteType.EMOTE_PLAYMASTER: emote.PlayAnimationByCharAnimeMaster(person, action._iArg_EmoteFlag, false); break;
            case EmoteType.EMOTE_CLEAR:
                // Whoever skips is faster than the one who still comes in.
                if (view.IsOpen() || m_ReshowEmoteFlag[layer])
                {
                    view.CloseRq();
                    m_ReshowEmoteFlag[layer] = false;
                }
                // Someone sent away in the middle of a shake must not leave it running on the
                // layer.
                if (m_IsStartedEmoteShake[layer])
                    StopEmoteShake(layer);
                break;
            case EmoteType.EMOTE_CLEAR_WAIT: return view.IsClose() ? 0 : -1;
            case EmoteType.EMOTE_SHAKE:
                m_IsStartedEmoteShake[layer] = true;
                m_EmoteShakeTime[layer] = action._iArg_ShakeTime;
                Screen.StartEmoteShake(layer, action._iArg_ShakeCycle);
                break;
            case EmoteType.EMOTE_LAYER: Screen.mfSetFrontEmoteCharLayerP(layer); break;
            case EmoteType.EMOTE_EFFECT_SET: Screen.ShowCharEffect(layer, person, action._iArg_EffectNo, action._fArg_EffectScl); break;
            case EmoteType.EMOTE_EFFECT_CLEAR: Screen.ClearCharEffects(layer); break;
        }
        return 0;
    }

    void BringIn(ScriptCommandEmoteAction action, int layer, EmoteRenderImageCtrl view)
    {
        Screen.mfSetEmoteCharLayerPos(layer, CharaViewPositions[(int)action._eArg_Position]);
        view.OpenRq();
        m_ReshowEmoteFlag[layer] = true;
        // The scale may still be negative from an earlier reverse. Taking it without its sign
        // keeps -1 at -1 when reversed again, where a plain negation would turn the person back.
        var width = MathF.Abs(view.Node.LocalScale.X);
        view.Node.LocalScale = view.Node.LocalScale with { X = action._eArg_Direction == CharacterDirection.reverse ? -width : width };
        Screen.mfSetFrontEmoteCharLayerP(layer);
    }

    static void ShowFace(EmoteCtrl emote, ScriptCommandEmoteAction action)
    {
        // Faces 1 to 5 have their own animation, and only 5 uses the body number; any other
        // number, 0 included, gives the default face.
        switch (action._iArg_Face)
        {
            case 1: emote.PlayAppearAnimation(); break;
            case 2: emote.PlayAngerAnimation(); break;
            case 3: emote.PlaySadAnimation(); break;
            case 4: emote.PlayPreasureAnimation(); break;
            case 5: emote.PlayShynessAnimation(action._iArg_Body); break;
            default: emote.PlayDefaultAnimation(); break;
        }
    }
}
