/*
 * Runs the story's commands one after another. PlayNextAction takes _NextRunAction, lets Play hand
 * it to the method for its kind, and goes on, stops or retries by the Outcome. Going into a label
 * pushes the place to come back to on _WaitActions and continues with the label's first command. A
 * choice stops the run until OnSelected sets _NextRunAction itself and starts the run again.
 * Subclasses add commands, functions and variables through the virtual methods.
 */
using System.Globalization;
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Which command comes next.</summary>
public abstract partial class BaseScriptController
{
    /// <summary>What a command leaves behind.</summary>
    enum Outcome
    {
        /// <summary>
        /// The loop takes the next command within the same call.
        /// </summary>
        GoOn,
        /// <summary>The next one waits for something.</summary>
        Stop,
        /// <summary>This one runs again in the next frame.</summary>
        Retry,
    }

    public virtual void PlayNextAction()
    {
        // The limit keeps labels that lead to each other without a wait from holding the game in
        // one call. What is left stays in _NextRunAction for the next call.
        for (var count = 0; count < _iScriptCommandLimitCount; count++)
        {
            // A body has run out, so the place pushed by Enter is taken up.
            if (_NextRunAction is null && _WaitActions.Count > 0)
                _NextRunAction = _WaitActions.Pop();
            if (_NextRunAction is not { } action)
            {
                if (_tEndClose)
                    Close();
                _tIsEnd = true;
                return;
            }
            var next = action._cNextAction;
            switch (Play(action, ref next))
            {
                // _NextRunAction is left as it is, so the next call runs the same command again.
                case Outcome.Retry: return;
                case Outcome.Stop:
                    _NextRunAction = next;
                    return;
                default: _NextRunAction = next; break;
            }
        }
    }

    Outcome Play(ScriptCommandAction action, ref ScriptCommandAction? next)
    {
        switch (action)
        {
            case ScriptCommandControlAction control:
                // A jump that yields no body leaves next alone, and the story continues behind the
                // command.
                Enter(PlayControlAction(control), ref next);
                return Outcome.GoOn;
            case ScriptCommandBranchAction branch:
                Enter(PlayBranchAction(branch) ? branch._lLabelTrue : branch._lLabelFalse, ref next);
                return Outcome.GoOn;
            case ScriptCommandMessageAction message: return PlayMessageAction(message) != 0 ? Outcome.Stop : Outcome.GoOn;
            case ScriptCommandSystemAction system: return PlaySystemAction(system) ? Outcome.Stop : Outcome.GoOn;
            case ScriptCommandSoundAction sound: return PlaySoundAction(sound) ? Outcome.Stop : Outcome.GoOn;
            case ScriptCommandImageAction image:
                PlayImageAction(image);
                return Outcome.GoOn;
            case ScriptCommandEmoteAction emote: return InNextFrame(PlayEmoteAction(emote));
            case ScriptCommandFadeAction fade: return InNextFrame(PlayFadeAction(fade));
            case ScriptCommandBattleAction battle: return InNextFrame(PlayBattleCharAction(battle));
            case ScriptCommandSELECTAction select:
                PlaySelectAction(select);
                return Outcome.Stop;
            case ScriptCommandFunctionAction function:
                PlayFunctionAction(function);
                return Outcome.GoOn;
            default: return PlayNextActionIndividual(action) ? Outcome.Stop : Outcome.GoOn;
        }
    }

    /// <summary>
    /// Below 0 runs the command again, above 0 stops before the next one, and 0 goes on. The flag
    /// is only ever raised here, so a later 0 doesn't undo an earlier request.
    /// </summary>
    Outcome InNextFrame(int result)
    {
        _tIsFuncRetry |= result != 0;
        return result < 0 ? Outcome.Retry : result > 0 ? Outcome.Stop : Outcome.GoOn;
    }

    /// <summary>
    /// An empty or missing body changes nothing. Otherwise the old next is pushed before it is
    /// overwritten, as it is the place to return to.
    /// </summary>
    void Enter(List<ScriptCommandAction>? body, ref ScriptCommandAction? next)
    {
        if (body is not [var first, ..])
            return;
        _WaitActions.Push(next);
        next = first;
    }

    /// <summary>What the story goes to before it comes back; the end of a label is none.</summary>
    List<ScriptCommandAction>? PlayControlAction(ScriptCommandControlAction action) =>
        action._Type == ControllType.ENDSUB ? null : BodyOf(action._sArg_Label);

    /// <summary>
    /// An unknown label is logged and gives null, which Enter treats as nothing to go into.
    /// </summary>
    List<ScriptCommandAction>? BodyOf(string? label)
    {
        if (label is not null && _ParsedScript.LabelActions.TryGetValue(label, out var body))
            return body;
        Log.Error($"story {_ScenarioID}: no label \"{label}\"");
        return null;
    }

    public virtual bool PlayNextActionIndividual(ScriptCommandAction nextRunAction) => false;
    public virtual void PlayFunctionActionEx(ScriptCommandFunctionAction action) { }
    public virtual int GetVariableEx(string? value, string? unitTag) => 0;

    public bool PlayBranchAction(ScriptCommandBranchAction action)
    {
        // Both sides become numbers first, so the rules compare by value: with m_ResultA at "10",
        // RESULT_A ">eq" "9" is true, though as text it would not be. An unknown rule is false and
        // takes the false label.
        var (left, right) = (GetVariable(action._sValueLeftType, action._sValueLeftTag), GetVariable(action._sValueRightType, action._sValueRightTag));
        return action._sRule switch
        {
            "eq" => left == right,
            "not" => left != right,
            "<eq" => left <= right,
            "<" => left < right,
            ">eq" => left >= right,
            ">" => left > right,
            _ => false,
        };
    }

    public int GetVariable(string value, string? unitTag)
    {
        var text = value switch
        {
            "RESULT_A" => m_ResultA,
            "GENVAL_A" => m_GenvalA,
            "GENVAL_B" => m_GenvalB,
            _ => value,
        };
        // "12" gives 12, and RESULT_A gives the number held in m_ResultA. Text that is no number
        // goes to GetVariableEx, which gets the variable's content rather than its name and gives
        // 0 unless overridden.
        return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : GetVariableEx(text, unitTag);
    }

    public void PlayFunctionAction(ScriptCommandFunctionAction action)
    {
        switch (action._Type)
        {
            case FunctionType.GET_TRUST_LV: m_ResultA = SVO.on_view_chara.trust_level.ToString(CultureInfo.InvariantCulture); break;
            // Without a proposal this case doesn't apply. A name missing from the master tables
            // leaves the earlier value standing.
            case FunctionType.GET_PROPOSAL_REQUEST_NAME when SVO.request_proposal is { } proposal:
                m_GenvalA = request_type_mast_Proxy.Get_request_type_mast_VO(proposal.request_type_id)?.request_type_name ?? m_GenvalA;
                m_GenvalB = request_mast_Proxy.Get_request_mast_VO(proposal.request_type_id, proposal.request_id)?.request_name ?? m_GenvalB;
                break;
            case FunctionType.SET_RETURN_VALUE: TakeReturnValue(action._sArg_ReturnValue); break;
            case FunctionType.RESULT_COPY:
                switch (action._sArg_CopyTo)
                {
                    case "GENVAL_A": m_GenvalA = m_ResultA; break;
                    case "GENVAL_B": m_GenvalB = m_ResultA; break;
                    case "RETURN_VALUE": TakeReturnValue(m_ResultA); break;
                }
                break;
            // Rests on the order of the enum: kinds declared with a value above RESULT_COPY go to
            // the subclass.
            case > FunctionType.RESULT_COPY: PlayFunctionActionEx(action); break;
        }
    }

    /// <summary>
    /// Text that can't be read as a number is logged, and m_ReturnValue keeps its value.
    /// </summary>
    void TakeReturnValue(string? text)
    {
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
            m_ReturnValue = value;
        else
            Log.Error($"story {_ScenarioID}: \"{text}\" is no answer");
    }

    public void PlaySelectAction(ScriptCommandSELECTAction action)
    {
        ShowScreen();
        string[] texts = [.. action._lSelect.Select(static choice => choice._sDisplayText ?? "")];
        // OnSelected lowers both flags again; a skip also looks at _tIsSelectMode to know that it
        // has to stop.
        _tIsSelectMode = _tIsOptionalWait = true;
        _iCurrentTextIndex = CurrentTextIndexState.None;
        void Choose(int index) => OnSelected(action, index);
        if (action._uiType == ScriptCommandSELECTAction.UI_TYPE_REQUEST)
        {
            Screen.m_AdvReqestProposalSelectCtrl.mfSelectSetup(m_GenvalA ?? "", m_GenvalB ?? "", texts, Choose);
            Screen.SetSelectWindowMode(AdventureUI.SelectWindowMode.REQUEST_PROPOSAL);
            // The request window leaves here, so the people stay on screen and isAlone is
            // untouched.
            return;
        }
        Screen.m_AdvSelectCtrl.mfSelectSetup(texts, Choose, action._randomize);
        isAlone = true;
        HidePeople();
        Screen.SetSelectWindowMode(AdventureUI.SelectWindowMode.NORMAL);
    }

    /// <summary>Whoever skips to a choice is there before the people are: each comes in once loaded.</summary>
    void HidePeople()
    {
        foreach (var emote in m_EmoteCtrls)
            if (emote != null)
                emote.Close();
    }

    void OnSelected(ScriptCommandSELECTAction action, int index)
    {
        isAlone = false;
        // Brings back those whom the script had on screen before the choice; EMOTE_CLEAR lowers
        // the flag, so someone sent away stays away.
        for (var layer = 0; layer < LayerCount; layer++)
            if (m_ReshowEmoteFlag[layer] && m_EmoteCtrls[layer] != null)
                m_EmoteCtrls[layer]!.Open();
        Screen.SetSelectWindowMode(AdventureUI.SelectWindowMode.OFF);
        _tIsOptionalWait = _tIsSelectMode = false;
        // The chosen label is entered as a call: its body runs first, and the command behind the
        // choice is what it returns to. If the label is missing, the story continues there
        // directly.
        var next = action._cNextAction;
        Enter(BodyOf(action._lSelect[index]._sSelectLabel), ref next);
        _NextRunAction = next;
        PlayNextAction();
    }

    void ShowScreen()
    {
        if (!IsActiveCanvas())
            SetActiveCanvas(true);
    }
}
