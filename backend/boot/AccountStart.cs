namespace Tomoshibi.Backend;

/// <summary>How far an account is when it is made: at the very beginning, with its tutorials done, or far on.</summary>
public enum AccountStart { New, Ready, Advanced }
