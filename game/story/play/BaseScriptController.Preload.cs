/*
 * Gathers the names of the pictures, sounds and emotes a story uses, loads the pictures and sounds
 * before it starts, and lets go of what it holds at the end. SetScript calls
 * SetCategorizeImageNames, which walks the parsed commands and fills the name lists. CacheImages
 * turns those lists into loads and calls back once they have reported or the time is up.
 * FinishScript empties the picture caches and unloads the voice sheets noted during loading.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.Adx2Const;
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>What a story needs is there before it begins, and goes when it ends. What can't be had is left out.</summary>
public abstract partial class BaseScriptController
{
    const string BgmSheet = "external_bgm";
    /// <summary>
    /// Seconds of unscaled time, after which the story starts with whatever has arrived.
    /// </summary>
    const float LongestLoad = 30f;

    readonly List<string> _listupImageBackgroundNames = [], _listupSoundBgmNames = [], _listupSoundSeNames = [],
        _listupSoundVoiceNames = [], _listupSoundADVVoiceNames = [], _listupEmoteNames = [];
    readonly Dictionary<string, List<int>> _listupImageBustupNames = [];
    readonly List<AdventureCache_IMG> m_Cache_BgImages = [], m_Cache_CharImages = [];
    /// <summary>
    /// Noted when a load is asked for, not when it ends, so FinishScript also unloads sheets that
    /// never reported back.
    /// </summary>
    readonly List<string> _listLoadedVoiceSourceName = [];

    public void SetCategorizeImageNames()
    {
        foreach (var names in (List<string>[])[_listupImageBackgroundNames, _listupSoundBgmNames,
            _listupSoundSeNames, _listupSoundVoiceNames, _listupSoundADVVoiceNames, _listupEmoteNames])
            names.Clear();
        _listupImageBustupNames.Clear();
        foreach (var action in _ParsedScript.ScriptCommandActions)
            DivideCheckImageLoadAction(action);
        foreach (var body in _ParsedScript.LabelActions.Values)
            foreach (var action in body)
                DivideCheckImageLoadAction(action);
    }

    /// <summary>
    /// Goes down into both sides of an IF, since the side that will run is not known until the
    /// story plays; a missing side counts as empty. Without the recursion, a picture used only
    /// inside a nested IF would not be found.
    /// </summary>
    public void DivideCheckImageLoadAction(ScriptCommandAction action)
    {
        if (action is not ScriptCommandBranchAction { _Type: BranchType.IF } branch)
        {
            CheckImageLoadAction(action);
            return;
        }
        foreach (var inner in (ScriptCommandAction[])[.. branch._lLabelTrue ?? [], .. branch._lLabelFalse ?? []])
            DivideCheckImageLoadAction(inner);
    }

    public void CheckImageLoadAction(ScriptCommandAction action)
    {
        switch (action)
        {
            case ScriptCommandImageAction { _Type: ImageType.IMG_BG_SHOW } image: AddOnce(_listupImageBackgroundNames, image._sArg_BackGround); break;
            case ScriptCommandImageAction { _Type: ImageType.IMG_CH_SHOW, _sArg_ChangeCharacter: { } person } image:
                if (!_listupImageBustupNames.TryGetValue(person, out var faces))
                    _listupImageBustupNames.Add(person, faces = []);
                faces.Add(image._iArg_Face);
                break;
            case ScriptCommandSoundAction sound:
                // Sound types without a list give null, which AddOnce ignores. VOICE is kept by
                // person instead of by sound, because CacheImages loads one sheet per person for
                // it.
                AddOnce(sound._Type switch
                {
                    SoundType.BGM_PLAY => _listupSoundBgmNames,
                    SoundType.SE_PLAY => _listupSoundSeNames,
                    SoundType.ADV_VOICE => _listupSoundADVVoiceNames,
                    SoundType.VOICE => _listupSoundVoiceNames,
                    _ => null,
                }, sound._Type == SoundType.VOICE ? sound._s_Arg_CharaID : sound._s_Arg_ID);
                break;
            case ScriptCommandEmoteAction { _Type: EmoteType.EMOTE_LOAD_CALL or EmoteType.EMOTE_RELOAD_CALL, _sArg_ChangeCharacter: { } name } emote:
                // Relies on SetScript having set _overwriteCostume and emptied the costume table
                // first. The first six characters of the name are the person's id, so "123456_01"
                // looks up "123456"; shorter names are passed over before the slice could throw.
                if (_overwriteCostume && name.Length >= 6 && CharaVO.SerchFrom_chara_id(name[..6]) is { costume_id: { } costume }
                    && !costume.IsNullOrNullStringOrEmpty())
                    m_ChangeCharaCostumeId[name[..6]] = costume;
                AddOnce(_listupEmoteNames, FileOf(emote));
                break;
        }
    }

    static void AddOnce(List<string>? names, string? name)
    {
        if (names is not null && !string.IsNullOrEmpty(name) && !names.Contains(name))
            names.Add(name);
    }

    public IEnumerator CacheImages(Action callbackOnFinished)
    {
        yield return null;
        var outstanding = 0;
        // Counts a load before starting it, so one that calls back at once still balances. isOver
        // lets a load count down only once: with 3 outstanding, a done called twice leaves 2, not
        // 1.
        void Expect(Action<Action> load)
        {
            outstanding++;
            var isOver = false;
            load(() =>
            {
                outstanding -= isOver ? 0 : 1;
                isOver = true;
            });
        }
        foreach (var name in _listupImageBackgroundNames)
            Expect(done => ResourceUtil.LoadAdventureBg(name, (file, texture) => Keep(m_Cache_BgImages, file, texture, done)));
        foreach (var name in _listupImageBustupNames.Keys)
            Expect(done => ResourceUtil.LoadAdventureChar(name, (file, texture) => Keep(m_Cache_CharImages, file, texture, done)));
        // FinishScript does not unload this sheet, so a later story can find it there and skip the
        // load.
        if (!Sound.IsLoadSoundData(CATEGORY.BGM, BgmSheet))
            Expect(done => Sound.LoadAsync(CATEGORY.BGM, BgmSheet, BgmSheet + EXTENSION_ACB, BgmSheet + EXTENSION_AWB, false, done));
        if (_listupSoundSeNames.Count > 0)
        {
            if (!Sound.IsLoadExternalSe())
                Expect(done => Sound.LoadExternalSe(true, done));
            Expect(done => Sound.LoadAsync(CATEGORY.SE, _ADV_SE_SOURCE_NAME, _ADV_SE_SOURCE_NAME + EXTENSION_ACB,
                _ADV_SE_SOURCE_NAME + EXTENSION_AWB, false, done));
        }
        foreach (var person in _listupSoundVoiceNames)
            Expect(done => LoadVoices(string.Format(CultureInfo.InvariantCulture, _OUTGAME_VOICE_SOURCE_NAME_FORMAT, person),
                $"Outgame/outgame_voice_{person}", done));
        if (_listupSoundADVVoiceNames.Count > 0 && VoicePathOf(_ScenarioID) is { } path)
            Expect(done => LoadVoices(_ADV_VOICE_SOURCE_NAME, path, done));

        // Gives up after LongestLoad even if a load never calls back, so one lost file can't hold
        // the story for good.
        for (var waited = 0f; outstanding > 0 && waited < LongestLoad; waited += Clock.UnscaledDelta)
            yield return null;
        if (outstanding > 0)
            Log.Error($"story {_ScenarioID} begins without {outstanding} of its pictures and sounds");
        callbackOnFinished();
    }

    /// <summary>
    /// Calls done even without a texture; otherwise one missing picture would keep CacheImages
    /// waiting for the full time.
    /// </summary>
    static void Keep(List<AdventureCache_IMG> cache, string name, Texture? texture, Action done)
    {
        if (texture is not null)
            cache.Add(new(name, texture));
        done();
    }

    void LoadVoices(string sheet, string path, Action done)
    {
        _listLoadedVoiceSourceName.Add(sheet);
        Sound.LoadAsync(CATEGORY.VOICE, sheet, path + EXTENSION_ACB, path + EXTENSION_AWB, false, done);
    }

    /// <summary>Null when the story has no voices of its own.</summary>
    public static string? VoicePathOf(string scenario)
    {
        // AsSpan throws when the range runs past the end, so the switch below checks the length
        // before it calls this.
        int? Number(int from, int length) =>
            int.TryParse(scenario.AsSpan(from, length), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
        // Parsed numbers lose leading zeros while slices keep them: "m0012" gives
        // "Adv/Main/adv_voice_m12", "ev0100203" gives "Adv/ev010020/adv_voice_ev100203", and
        // "c00012345" gives "Adv/c00012/adv_voice_c0012345".
        return scenario switch
        {
            ['m', ..] when scenario.Length > 4 && Number(1, 4) is { } main => string.Create(CultureInfo.InvariantCulture, $"Adv/Main/adv_voice_m{main}"),
            ['e', ..] when scenario.Length > 8
                && Number(2, 7) is { } happening => string.Create(CultureInfo.InvariantCulture, $"Adv/ev{scenario[2..8]}/adv_voice_ev{happening}"),
            ['c', ..] when scenario.Length > 8 && Number(1, 5) is { } person && Number(6, 3) is not null =>
                string.Create(CultureInfo.InvariantCulture, $"Adv/c{person:D5}/adv_voice_c{person:D4}{scenario[6..9]}"),
            _ => null,
        };
    }

    public void FinishScript(string? sAdventureRestorerStageBgmID)
    {
        // SetScript reads this back, so auto mode carries over to the next story.
        PlayerPrefsEx.SetInt(OutGameConst.advAutoModeKey, _tIsAutoMode ? 1 : 0);
        m_Cache_BgImages.Clear();
        m_Cache_CharImages.Clear();
        if (sAdventureRestorerStageBgmID is not null)
        {
            _listupSoundBgmNames.Remove(sAdventureRestorerStageBgmID);
            // A track that is already playing is left to run on instead of being started again.
            if (!Sound.IsPlayBGMbyName(sAdventureRestorerStageBgmID))
                Sound.PlayBGM(sAdventureRestorerStageBgmID);
        }
        foreach (var sheet in _listLoadedVoiceSourceName)
            Sound.UnloadByCategoryAndName(CATEGORY.VOICE, sheet);
        _listLoadedVoiceSourceName.Clear();
        Sound.UnloadByCategoryAndName(CATEGORY.SE, _ADV_SE_SOURCE_NAME);
    }
}
