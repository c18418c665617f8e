namespace Tomoshibi;

/// <summary>The buttons that change how often to exchange.</summary>
public enum ExchangerCountType { None, Plus, PlusTen, Minus, MinusTen }
