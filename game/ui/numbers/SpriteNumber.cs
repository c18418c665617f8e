/*
 * Draws an integer or a time with one Image per digit or separator. Init copies the template Image
 * into a fixed row of slots, with slot 0 for the ones. Setting Value or Time stores the number
 * and, once the slots exist, runs UpdateNumber, which picks each slot's sprite or hides it and
 * lets Arrange place the row by its anchor. A number set before Init is kept and drawn by it.
 */
namespace Tomoshibi;

/// <summary>A number in pictures of digits. The slots are made once and only shown, hidden and moved from then on.</summary>
public sealed class SpriteNumber : Component
{
    public const int COMMMA_INDEX = 10;
    public const int COLON_INDEX = 11;
    /// <summary>How far a comma stands from its neighbours, in digits.</summary>
    public const float COMMA_SIZA_RATE = 0.6f;

    const float CommaDrop = 0.2f;

    [Wired] Sprite?[] numberSprites = [];
    [Wired] Image numberOrigine = null!;
    /// <summary>
    /// Counts digits only, separators come on top. Must be at least 1, since the template takes
    /// slot 0.
    /// </summary>
    [Wired] int limitNum;
    [Wired] int width;
    [Wired(Optional = true)] FORMAT_TYPE format;
    [Wired(Optional = true)] ANCHOR anchor = ANCHOR.RIGHT;
    /// <summary>
    /// True fills the unused leading places with zeros and separators; false hides them.
    /// </summary>
    [Wired(Optional = true)] bool isZeroSup;
    [Wired(Optional = true)] Node? rightWord;
    Image[]? numbers;
    UiGradation2D?[]? numberGrads;
    Vector3 defaultPos, rightWordDefaultPos;
    int value;

    public enum FORMAT_TYPE { NUM, COMMA, TIME_00_00_00, TIME_00_00 }
    public enum ANCHOR { LEFT, CENTER, RIGHT }

    /// <summary>Larger numbers are shown, and kept, as this one.</summary>
    public int MaxValue { get; set; }
    /// <summary>From the ones upward, separators included.</summary>
    public Image[]? Numbers => numbers;
    public UiGradation2D?[]? NumberGrads => numberGrads;

    public int Value
    {
        get => value;
        set
        {
            if (this.value != value)
                Show(value);
        }
    }

    /// <summary>Seconds, as the clock layout writes them.</summary>
    public float Time
    {
        set
        {
            // 83.5 seconds become 123 for 1:23, or 12350 for 1:23:50 in the long layout. Minutes
            // are not carried into hours.
            var (minutes, seconds) = ((int)(value / 60f), (int)value % 60);
            Show(format == FORMAT_TYPE.TIME_00_00_00 ? minutes * 10000 + seconds * 100 + (int)(value * 100f) % 100 : minutes * 100 + seconds);
        }
    }

    void Show(int number)
    {
        value = number;
        if (numbers is not null)
            UpdateNumber();
    }

    protected override void Start() => Init();

    /// <summary>Makes the slots, once.</summary>
    public void Init()
    {
        if (numbers is not null)
            return;
        var first = numberOrigine;
        defaultPos = first.Node.LocalPosition;
        if (rightWord != null)
            rightWordDefaultPos = rightWord.LocalPosition;
        // Must cover each separator that HasSeparatorBefore reports, or UpdateNumber runs past the
        // array. Seven digits with commas need 6 / 3 = 2 more slots.
        var separators = format switch
        {
            FORMAT_TYPE.COMMA => (limitNum - 1) / 3,
            FORMAT_TYPE.TIME_00_00_00 => (limitNum - 1) / 2,
            FORMAT_TYPE.TIME_00_00 => Math.Min((limitNum - 1) / 2, 1),
            _ => 0,
        };
        numbers = new Image[limitNum + separators];
        numbers[0] = first;
        for (var i = 1; i < numbers.Length; i++)
            numbers[i] = Node.Copy(first.Node, first.Node.Parent).Get<Image>()!;
        numberGrads = Array.ConvertAll(numbers, static slot => slot.Get<UiGradation2D>());
        // From ten digits on the limit no longer fits an int, so it is capped before the cast.
        MaxValue = (int)Math.Min(Math.Pow(10, limitNum) - 1, int.MaxValue);
        UpdateNumber();
    }

    public void UpdateNumber()
    {
        if (numbers is null)
            return;
        value = Math.Min(value, MaxValue);
        var (rest, slot) = (value, 0);
        for (var digit = 0; digit < limitNum; digit++)
        {
            // A separator appears only if digits remain above it: 123 has no comma, 1234 has one.
            if (HasSeparatorBefore(digit))
                Set(numbers[slot++], rest > 0 || isZeroSup ? (format == FORMAT_TYPE.COMMA ? COMMMA_INDEX : COLON_INDEX) : null);
            // The ones place still shows 0 when the whole value is 0; higher places stay empty
            // once nothing remains.
            Set(numbers[slot++], rest > 0 || (digit == 0 && value == 0) ? rest % 10 : isZeroSup ? 0 : null);
            rest /= 10;
        }
        Arrange(numbers);
    }

    bool HasSeparatorBefore(int digit) => format switch
    {
        FORMAT_TYPE.COMMA => digit >= 3 && digit % 3 == 0,
        FORMAT_TYPE.TIME_00_00_00 => digit is 2 or 4,
        FORMAT_TYPE.TIME_00_00 => digit == 2,
        _ => false,
    };

    void Set(Image slot, int? sprite)
    {
        slot.Node.Active = sprite.HasValue;
        if (sprite is { } index)
            slot.Sprite = numberSprites[index];
    }

    void Arrange(Image[] slots)
    {
        // Hidden slots add no width, so left and centred numbers close up when they get shorter.
        var whole = 0f;
        for (var i = 0; i < slots.Length; i++)
            if (slots[i].Node.Active)
                whole += StepOf(i);
        // Positions count in digit widths leftward from defaultPos, and the loop adds a step
        // before it places a slot. For three digits, slot 0 lands 2 widths to the right with LEFT,
        // 1 with CENTER and 0 with RIGHT.
        var at = anchor switch { ANCHOR.LEFT => -whole, ANCHOR.CENTER => -0.5f * whole - 0.5f, _ => -1f };
        // The word gets the same shift as slot 0 and so keeps its distance from the ones.
        if (rightWord != null)
            rightWord.LocalPosition = rightWordDefaultPos + new Vector3((at + 1f) * -width, 0f, 0f);
        for (var i = 0; i < slots.Length; i++)
        {
            at += StepOf(i);
            slots[i].Node.LocalPosition = defaultPos + new Vector3(at * -width, IsComma(i) ? -CommaDrop * slots[i].Node.Rect.Height : 0f, 0f);
        }
    }

    /// <summary>From the slot before, in digits: the comma and the digit behind it stand closer.</summary>
    float StepOf(int slot) => IsComma(slot) || IsComma(slot - 1) ? COMMA_SIZA_RATE : 1f;

    /// <summary>
    /// Three digits and a comma make a group of four, so commas sit in slots 3, 7 and 11.
    /// </summary>
    bool IsComma(int slot) => format == FORMAT_TYPE.COMMA && slot % 4 == 3;

    /// <summary>
    /// Switching on also reveals slots that were hidden as leading places, until UpdateNumber
    /// decides anew.
    /// </summary>
    public void AllNumberSetActive(bool isActive)
    {
        foreach (var slot in numbers ?? [])
            slot.Node.Active = isActive;
    }

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseSprite(numberSprites);
        numberSprites = [];
        // The template is listed by itself because the slots are missing if Init never ran.
        foreach (var slot in (Image?[])[numberOrigine, .. numbers ?? []])
        {
            MemUtil.SafeReleaseSprite(slot);
            if (slot != null)
                slot.Material = null;
        }
        numbers = null;
    }
}
