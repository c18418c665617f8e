/*
 * Turns script text into a chain of actions plus a table of labels. ParseScript walks the lines;
 * ReadCommand finds the family of a command and fills its action, while ReadLabels, ConvertBranch
 * and convertSELECT read on from the same reader to consume their whole block. Bodies of labels
 * and branches go back through ParseScript as text of their own, so each gets its own list and
 * chain. Pairs of illustration loads are put into a new order as soon as their second wait is
 * read.
 */
using System.Text;
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>
/// Reads a story script: a command a line in brackets, blocks for what depends on something, labels for what is told on demand. A line that
/// makes no sense is reported and left out; the story goes on without it.
/// </summary>
public static class ScriptParser
{
    const string ActionName = "actionName";
    static readonly BaseDebug s_Debug = new();
    static readonly char[] s_Separators = ['[', ']', ' ', '=', '"', '*'];

    /// <summary>
    /// Tried from top to bottom; the first family that claims a name decides. With IsByPrefix a
    /// family claims whatever starts with its enum's first name, so an unknown member is refused
    /// there and later families are not asked. The others claim exact names only.
    /// </summary>
    static readonly (Type Names, Func<ScriptCommandAction> Make, bool IsByPrefix)[] s_Families =
    [
        (typeof(MessageType), static () => new ScriptCommandMessageAction(), true),
        (typeof(SystemType), static () => new ScriptCommandSystemAction(), true),
        (typeof(ImageType), static () => new ScriptCommandImageAction(), true),
        (typeof(EmoteType), static () => new ScriptCommandEmoteAction(), true),
        (typeof(FadeType), static () => new ScriptCommandFadeAction(), true),
        (typeof(BattleType), static () => new ScriptCommandBattleAction(), true),
        (typeof(BranchType), static () => new ScriptCommandBranchAction(), true),
        (typeof(SELECTType), static () => new ScriptCommandSELECTAction(), true),
        (typeof(ControllType), static () => new ScriptCommandControlAction(), false),
        (typeof(SoundType), static () => new ScriptCommandSoundAction(), false),
        (typeof(FunctionType), static () => new ScriptCommandFunctionAction(), false),
    ];

    /// <param name="fault">Hears of each line that was left out, and why; without it the log does.</param>
    public static clsParsedScript ParseScript(string scriptText, Action<string>? fault = null)
    {
        fault ??= static text => Log.Error("story: " + text);
        s_Debug.Log("Loaded ScriptText \n" + scriptText);
        var parsed = new clsParsedScript();
        var layers = new List<string>();
        var isLoadPairPending = false;
        using var reader = new StringReader(scriptText);
        while (GetNextLine(reader) is { } line)
        {
            if (line[0] == LabelStart)
                ReadLabels(line, reader, parsed, fault);
            if (line[0] != TagStart || ReadCommand(line, reader, fault) is not { } action)
                continue;
            var actions = parsed.ScriptCommandActions;
            // Linked as they are added, so the list and the _cNextAction chain keep the same
            // order; SwapPreviewAction has to restore this after it moves actions.
            if (actions is [.., var last])
                last._cNextAction = action;
            actions.Add(action);
            // Fill refuses an emote without a layer, so there is one to note here. The list has an
            // entry for each emote action since the last swap.
            if (action is ScriptCommandEmoteAction emote)
                layers.Add(emote._sArg_Layer!);

            // Two calls in a row set the mark, and it stays set until two waits in a row end the
            // list. Only then are all four commands there to be reordered.
            isLoadPairPending |= IsEmoteLoadActionConsecutively(actions, nameof(EmoteType.EMOTE_LOAD_CALL));
            if (!isLoadPairPending || !IsEmoteLoadActionConsecutively(actions, nameof(EmoteType.EMOTE_LOAD_WAIT)))
                continue;
            SwapPreviewAction(actions, layers);
            layers.Clear();
            isLoadPairPending = false;
        }
        return parsed;
    }

    /// <summary>
    /// Skips empty lines and comments, so a returned line has at least one character and callers
    /// may look at line[0]. Null means the end of the text.
    /// </summary>
    public static string? GetNextLine(TextReader scriptReader)
    {
        while (scriptReader.ReadLine() is { } line)
            if (line.Length > 0 && line[0] != CommentStart)
                return line;
        return null;
    }

    /// <summary>Name and values of a line. Quotes mean nothing, so a value has neither blanks nor brackets.</summary>
    public static Dictionary<string, string> ConvertLine(string line)
    {
        // [select ui_type="request" randomize=1] falls into select, ui_type, request, randomize,
        // 1: the name SELECT and two pairs. A last piece without a partner is dropped, and a
        // repeated key keeps its last value.
        var pieces = line.Split(s_Separators, StringSplitOptions.RemoveEmptyEntries);
        var values = new Dictionary<string, string> { [ActionName] = pieces is [var name, ..] ? name.ToUpperInvariant() : "" };
        for (var i = 1; i + 1 < pieces.Length; i += 2)
            values[pieces[i]] = pieces[i + 1];
        return values;
    }

    /// <summary>
    /// Gives null when the line is left out, after telling fault why. For IF and SELECT it also
    /// moves the reader past the block that belongs to them.
    /// </summary>
    static ScriptCommandAction? ReadCommand(string line, TextReader reader, Action<string> fault)
    {
        var values = ConvertLine(line);
        var name = values[ActionName];
        foreach (var (names, make, isByPrefix) in s_Families)
        {
            var family = Enum.GetNames(names);
            if (!(isByPrefix ? name.StartsWith(family[0], StringComparison.Ordinal) : family.Contains(name)))
                continue;
            // A case counts only inside a select, where convertSELECT reads it; standing alone it
            // is reported like an unknown command.
            if (!family.Contains(name) || name == nameof(SELECTType.SELECTCASE))
                break;
            try
            {
                return name switch
                {
                    nameof(BranchType.IF) => ConvertBranch(values, reader, fault),
                    nameof(SELECTType.SELECT) => convertSELECT(values, reader),
                    _ => Fill(make(), values),
                };
            }
            catch (Exception exception) when (exception is KeyNotFoundException or FormatException or OverflowException)
            {
                fault($"{line}: {exception.Message}");
                return null;
            }
        }
        fault($"{line}: no such command");
        return null;
    }

    /// <summary>
    /// The name must be set before Parse, since actions take their type from it. The
    /// FormatException is caught in ReadCommand and becomes a report.
    /// </summary>
    static ScriptCommandAction Fill(ScriptCommandAction action, Dictionary<string, string> values)
    {
        action._sActionName = values[ActionName];
        if (action is ScriptCommandEmoteAction && !values.ContainsKey("layer"))
            throw new FormatException("no layer");
        action.Parse(values);
        return action;
    }

    /// <summary>
    /// One block may hold several labels: each further label line stores the body gathered so far
    /// under the name before it. The block ends at [endsub or at the end of the text, and the last
    /// label is stored after the loop.
    /// </summary>
    static void ReadLabels(string line, TextReader reader, clsParsedScript parsed, Action<string> fault)
    {
        const string end = "[endsub";
        var name = ConvertLine(line)[ActionName];
        var body = new StringBuilder();
        void Store()
        {
            // The body is parsed before the name is tried, so a second label's own faults are
            // still reported, but the first label of that name stays.
            if (!parsed.LabelActions.TryAdd(name, ParseScript(body.ToString(), fault).ScriptCommandActions))
                fault($"{name}: a second label of that name");
            body.Clear();
        }
        while (GetNextLine(reader) is { } next && !next.StartsWith(end, StringComparison.Ordinal))
            if (next[0] == LabelStart)
            {
                Store();
                name = ConvertLine(next)[ActionName];
            }
            else
                body.Append(next).Append('\n');
        Store();
    }

    /// <summary>
    /// Expects the THEN block right after the IF line, then an optional ELSE block. Opening tags
    /// match in any case, while a body runs to the first line that starts with its closing tag in
    /// capitals, or to the end of the text.
    /// </summary>
    public static ScriptCommandBranchAction ConvertBranch(Dictionary<string, string> lineDictionary, TextReader scriptReader, Action<string> fault)
    {
        var branch = (ScriptCommandBranchAction)Fill(new ScriptCommandBranchAction(), lineDictionary);
        List<ScriptCommandAction> ReadBody(string end)
        {
            var body = new List<string>();
            while (GetNextLine(scriptReader) is { } line && !line.StartsWith(end, StringComparison.Ordinal))
                body.Add(line);
            return ParseScript(string.Join('\n', body), fault).ScriptCommandActions;
        }
        static bool Opens(string? line, string tag) => line?.ToUpperInvariant().StartsWith(tag, StringComparison.Ordinal) == true;

        var line = GetNextLine(scriptReader);
        if (Opens(line, "[THEN"))
            branch._lLabelTrue = ReadBody("[/THEN");
        // After a THEN body, line still holds the opening tag, so a new one is needed. An [/IF
        // already read must be kept, or the search below would run on into later commands.
        if (!Opens(line, "[/IF"))
            line = GetNextLine(scriptReader);
        if (Opens(line, "[ELSE"))
            branch._lLabelFalse = ReadBody("[/ELSE");
        // Passes over what is left of the block, so that ParseScript continues behind [/IF; null
        // stops it at the end of the text.
        while (line is not null && !Opens(line, "[/IF"))
            line = GetNextLine(scriptReader);
        return branch;
    }

    /// <summary>
    /// Lines in the block other than cases are passed over without a report. The tags must be in
    /// capitals here.
    /// </summary>
    public static ScriptCommandSELECTAction convertSELECT(Dictionary<string, string> lineDictionary, TextReader scriptReader)
    {
        var select = (ScriptCommandSELECTAction)Fill(new ScriptCommandSELECTAction(), lineDictionary);
        while (GetNextLine(scriptReader) is { } line && !line.StartsWith("[/SELECT", StringComparison.Ordinal))
            if (line.StartsWith("[SELECTCASE", StringComparison.Ordinal))
                select.AddSelect(ConvertLine(line));
        return select;
    }

    public static bool IsEmoteLoadActionConsecutively(List<ScriptCommandAction> actionList, string actionName) =>
        actionList is [.., var before, var last] && before._sActionName == actionName && last._sActionName == actionName;

    /// <summary>Two illustrations that load together come one after the other: each is awaited before the next is called.</summary>
    public static void SwapPreviewAction(List<ScriptCommandAction> actionList, List<string> layerList)
    {
        // The swaps reach back four places in both lists.
        if (actionList.Count <= 3 || layerList.Count <= 3)
            return;
        // Both offsets point at the first call, counted from the end, because either list may hold
        // earlier entries.
        var (action, layer) = (actionList.Count - 4, layerList.Count - 4);
        void Swap(int a, int b)
        {
            (actionList[action + a], actionList[action + b]) = (actionList[action + b], actionList[action + a]);
            (layerList[layer + a], layerList[layer + b]) = (layerList[layer + b], layerList[layer + a]);
        }
        // For layers A, B, A, B this gives A, A, B, B: call A, wait A, call B, wait B. If the
        // waits came as B, A, the layers still read A, B, B, A, and swapping places 1 and 3 brings
        // the wait for A behind its call.
        Swap(1, 2);
        if (layerList[layer] != layerList[layer + 1])
            Swap(1, 3);
        // The links still follow the old order. The action before the four and the four themselves
        // are joined anew; the last gets null until ParseScript adds another.
        if (action > 0)
            actionList[action - 1]._cNextAction = actionList[action];
        for (var i = 0; i < 4; i++)
            actionList[action + i]._cNextAction = i < 3 ? actionList[action + i + 1] : null;
    }
}
