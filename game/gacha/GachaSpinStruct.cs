namespace Tomoshibi;

/// <summary>The request of one draw. <paramref name="item_id"/> is the ticket it takes, for the client's own count.</summary>
public sealed record GachaSpinStruct(string gacha_control_id, string step_no, uint times,
    string currency, string item_id, bool is_one_spin, bool is_discount, bool is_fixed);
