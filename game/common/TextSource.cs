namespace Tomoshibi;

/// <summary>Where a text is looked for.</summary>
public enum TextSource
{
    /// <summary>text_mast.</summary>
    Downloaded,
    /// <summary>internal_text_mast, which is there before any content has been downloaded.</summary>
    BuiltIn,
    /// <summary>The one, then the other.</summary>
    Either,
}
