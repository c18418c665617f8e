/*
 * Edits one line or many while the field is selected. Update feeds typed text and keys to the
 * editor, which holds the value, caret and anchor, and calls ShowText when any of these or the
 * composition changed. ShowText rebuilds the visible text and its marks, with firstShown linking
 * the two: editor positions count from the start of the value, those in the shown text from
 * firstShown. Activate and Deactivate only move the selection; focus itself changes in OnSelect
 * and OnDeselect.
 */
namespace Tomoshibi.Engine;

/// <summary>Text that the player types, with the system's Japanese input method.</summary>
public class InputField : Selectable, IPointerClick, IDrag, ISelect, ICancel
{
    const float BlinkTime = 0.5f;
    const char Hidden = '●';

    readonly TextEditor editor = new();
    Text? shown, placeholder;
    TextMarks? marks;
    string composition = "";
    /// <summary>A line longer than its field begins later.</summary>
    int firstShown;
    float blinkStart;
    bool isSecret;

    public int CharacterLimit { get => editor.Limit; set => editor.Limit = value; }
    public bool DigitsOnly { get => editor.DigitsOnly; set => editor.DigitsOnly = value; }
    public bool IsSecret { get => isSecret; set { isSecret = value; ShowText(); } }
    public bool ManyLines { get => editor.ManyLines; set { editor.ManyLines = value; ShowText(); } }
    public Text? Shown { get => shown; set { shown = value; ShowText(); } }
    /// <summary>Seen while nothing is written.</summary>
    public Text? Placeholder { get => placeholder; set { placeholder = value; ShowText(); } }
    public bool IsFocused { get; protected set; }

    public string Value
    {
        get => editor.Value;
        set
        {
            // Null counts as empty, and an equal value raises no event.
            if (editor.Value == (value ?? ""))
                return;
            editor.Value = value ?? "";
            ShowText();
            RaiseValueChanged();
        }
    }

    public event Action<string>? ValueChanged;
    public event Action<string>? EndEdit;

    public virtual void Activate() => Pointers.Selected = this;

    public virtual void Deactivate()
    {
        // Another control may hold the selection by now, and must keep it.
        if (Pointers.Selected == this)
            Pointers.Selected = null;
    }

    public virtual void OnSelect()
    {
        if (!IsUsable || IsFocused)
            return;
        IsFocused = true;
        editor.Place(editor.Value.Length);
        ShowText();
    }

    public virtual void OnDeselect()
    {
        if (!IsFocused)
            return;
        // Focus and composition are cleared before ShowText, which then hides the caret and shows
        // the line from its beginning. EndEdit comes last, when the field is already at rest.
        IsFocused = false;
        composition = "";
        firstShown = 0;
        Input.EndText();
        ShowText();
        RaiseEndEdit();
    }

    /// <summary>Leaves the field with what is written in it. The key does nothing else, such as closing the page around it.</summary>
    public virtual void OnCancel()
    {
        if (!IsFocused)
            return;
        Input.Use(Key.Escape);
        // While something is being composed, the key belongs to the input method and the field
        // stays focused.
        if (composition.Length == 0)
            Deactivate();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        PlaceCaret(pointer, Input.IsHeld(Key.Shift));
    }

    public virtual void OnPointerClick(PointerEvent pointer) { }

    public virtual void OnDrag(PointerEvent pointer) => PlaceCaret(pointer, selects: true);

    protected internal override void OnDisable()
    {
        Deactivate();
        // Covers a field that is still focused after Deactivate; the system's text input must not
        // outlast it. EndEdit is not raised on this path.
        if (IsFocused)
            Input.EndText();
        IsFocused = false;
        base.OnDisable();
    }

    protected internal override void Update()
    {
        if (!IsFocused)
            return;
        if (!IsUsable)
        {
            Deactivate();
            return;
        }
        // Remembered before any input, so the comparisons below catch every change of this frame
        // at once.
        var value = editor.Value;
        var place = (editor.Caret, editor.Anchor, composition);
        if (Input.Typed.Length > 0)
            editor.Insert(Input.Typed);
        // While an input method holds something, keys are its own, the one that settles it included.
        if (composition.Length == 0 && Input.Composition.Length == 0)
            TakeKeys();
        composition = Input.Composition;

        // Enter may have ended the focus in TakeKeys, hence the second test before blinking.
        if (value != editor.Value || place != (editor.Caret, editor.Anchor, composition))
            ShowText();
        else if (IsFocused)
            Blink();
        if (value != editor.Value)
            RaiseValueChanged();
    }

    protected void RaiseValueChanged() => ValueChanged?.Invoke(Value);
    protected void RaiseEndEdit() => EndEdit?.Invoke(Value);

    void TakeKeys()
    {
        var selects = Input.IsHeld(Key.Shift);
        // Returns before the plain keys, so that a held Control does not also move the caret or
        // delete.
        if (Input.IsHeld(Key.Control))
        {
            if (Input.WasPressed(Key.A))
                editor.SelectAll();
            if (Input.WasPressed(Key.V))
                editor.Insert(Device.Clipboard);
            // A secret is not put on the clipboard. Cutting copies first, because deleting removes
            // the selection.
            if ((Input.WasPressed(Key.C) || Input.WasPressed(Key.X)) && editor.Selection.Length > 0 && !isSecret)
            {
                Device.Clipboard = editor.Selection;
                if (Input.WasPressed(Key.X))
                    editor.Delete();
            }
            return;
        }
        if (Input.WasRepeated(Key.Left)) editor.Move(-1, selects);
        if (Input.WasRepeated(Key.Right)) editor.Move(1, selects);
        if (Input.WasRepeated(Key.Up)) MoveLine(1f, selects);
        if (Input.WasRepeated(Key.Down)) MoveLine(-1f, selects);
        if (Input.WasPressed(Key.Home)) editor.Place(0, selects);
        if (Input.WasPressed(Key.End)) editor.Place(editor.Value.Length, selects);
        if (Input.WasRepeated(Key.Backspace)) editor.Backspace();
        if (Input.WasRepeated(Key.Delete)) editor.Delete();
        if (!Input.WasPressed(Key.Enter))
            return;
        if (ManyLines)
            editor.Insert("\n");
        else
            Deactivate();
    }

    void MoveLine(float up, bool selects)
    {
        if (!ManyLines || shown is null)
            return;
        var edge = shown.EdgeOf(editor.Caret);
        editor.Place(shown.EdgeAt(new(edge.X, edge.Center.Y + up * edge.Height)), selects);
    }

    void PlaceCaret(PointerEvent pointer, bool selects)
    {
        // During composition the shown text has letters that the editor lacks, so a place in it
        // would not match one in the value.
        if (!IsFocused || shown is null || composition.Length > 0 || GetInParents<Canvas>()?.ToLocal(shown.Node, pointer.Position) is not { } point)
            return;
        // With firstShown at 5, a touch at edge 3 of the visible part means place 8.
        editor.Place(firstShown + shown.EdgeAt(point), selects);
        ShowText();
    }

    void ShowText()
    {
        var text = isSecret ? new string(Hidden, editor.Value.Length) : editor.Value;
        var caret = editor.Caret;
        if (composition.Length > 0)
        {
            // Only the display gets the composition; the editor stays as it was. With \"abc\", the
            // caret at 1 and \"xy\" composed, it reads \"axybc\" and the caret is shown at 3.
            text = text.Insert(caret, composition);
            caret += composition.Length;
        }
        if (placeholder is not null)
            placeholder.Enabled = text.Length == 0;
        if (shown is null)
            return;

        // Typed markup must appear as the characters it is made of.
        shown.IsRich = false;
        shown.OverflowsWidth = !ManyLines;
        shown.OverflowsHeight = !ManyLines;
        shown.Value = ManyLines ? text : Cut(text, caret);
        if (ManyLines)
            ShowLineOf(caret, text);
        // A field that has had no focus needs no marks. Once they exist they are updated here too,
        // so that losing focus hides them.
        if (!IsFocused && marks is null)
            return;

        marks ??= TextMarks.On(shown);
        marks.Caret = caret - firstShown;
        marks.ShowsCaret = IsFocused;
        // A selection that begins before the visible part is drawn from its first letter.
        marks.Selection = IsFocused ? (Math.Max(0, editor.Start - firstShown), editor.End - firstShown) : default;
        marks.Composition = (Math.Max(0, caret - composition.Length - firstShown), composition.Length > 0 ? caret - firstShown : 0);
        marks.Changed();
        // Restarts the rhythm, so the caret is visible right after a change.
        blinkStart = Clock.UnscaledTime;
        if (IsFocused)
            TellSystem();
    }

    /// <summary>A long letter begins with a later line while its end is written.</summary>
    void ShowLineOf(int caret, string text)
    {
        // The shown text is the whole value at this point, which LineOf needs to count the lines
        // from the start.
        firstShown = 0;
        var room = Math.Max(1, (int)((shown!.Node.Size.Y + 0.01f) / (shown.Size * Font.LineHeight)));
        if (!IsFocused || shown.LineOf(caret) is var line && line < room)
            return;
        firstShown = shown.StartOfLine(line - room + 1);
        shown.Value = text[firstShown..];
    }

    /// <summary>The part of a long line that has the caret in it.</summary>
    string Cut(string text, int caret)
    {
        var room = shown!.Node.Size.X;
        // Without focus the line is shown from its beginning, as far as it fits; without a
        // positive width it is not cut at all.
        if (!IsFocused || room <= 0f)
        {
            firstShown = 0;
            return room > 0f ? text[..Fitting(text, 0, room)] : text;
        }
        // Three steps keep the caret in view with little scrolling: back to the caret if it lies
        // before the visible part, forward until it fits, then back again while the whole end
        // still fits, so that deleting leaves no needless gap.
        firstShown = Math.Min(firstShown, caret);
        while (firstShown < caret && Fitting(text, firstShown, room) < caret)
            firstShown++;
        while (firstShown > 0 && Fitting(text, firstShown - 1, room) == text.Length)
            firstShown--;
        return text[firstShown..Fitting(text, firstShown, room)];
    }

    /// <summary>
    /// Gives the index after the last character that fits, or start itself when not even one does.
    /// </summary>
    int Fitting(string text, int start, float room)
    {
        var end = start;
        for (var width = 0f; end < text.Length; end++)
        {
            // A surrogate pair is measured once, at its first half; the second adds no width.
            width += char.IsLowSurrogate(text[end]) ? 0f
                : shown!.Font.Advance(char.IsSurrogatePair(text, end) ? char.ConvertToUtf32(text, end) : text[end]) * shown.Size;
            if (width > room)
                break;
        }
        return end;
    }

    void Blink()
    {
        // Visible for the first half of each second: at 0.3 it shows, at 0.7 it does not. The
        // marks are made anew only when that state flips.
        var shows = (Clock.UnscaledTime - blinkStart) % (BlinkTime * 2f) < BlinkTime;
        if (marks is null || marks.ShowsCaret == shows)
            return;
        marks.ShowsCaret = shows;
        marks.Changed();
    }

    /// <summary>The input method shows its candidates beside the caret.</summary>
    void TellSystem()
    {
        if (GetInParents<Canvas>() is not { } canvas)
            return;
        // The marks already count from the visible part, so this place fits the shown text. Both
        // ends of the caret are taken to the screen, and the height is kept at 1 or more.
        var edge = shown!.EdgeOf(marks!.Caret);
        var low = canvas.ToScreen(shown.Node.TransformPoint(new(edge.X, edge.Y, 0f)));
        var high = canvas.ToScreen(shown.Node.TransformPoint(new(edge.X, edge.YMax, 0f)));
        Input.BeginText(new(low.X, low.Y, 1f, Math.Max(1f, high.Y - low.Y)));
    }
}
