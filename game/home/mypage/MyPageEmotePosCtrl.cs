/*
 * Places the navigator and the balloon from one shared offset, m_OffsetPos. Drag, tilt and zoom
 * come in through their own methods and meet in UpdateCharacter, which clamps the offset, adds the
 * shift for the current scale and has UpdateMessage place the balloon. UpdateCharacterReset brings
 * both back and clears the offset. Init has to come first: until then, and during a tween or a
 * fatigue event, IsEnable is false and input is dropped.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tomoshibi;

/// <summary>Moves the navigator and the balloon with fingers and with the device, and puts both back.</summary>
public sealed class MyPageEmotePosCtrl
{
    const float CHARACTER_GYRO_SPEED = 1.44f;
    const float CHARACTER_DRAG_SPEED = 6.3f;
    /// <summary>The balloon is drawn a little smaller than the navigator moves.</summary>
    const float BalloonWay = 1f / 0.96f;
    /// <summary>Half the width of an illustration's own picture, in which its areas are measured.</summary>
    const int IllustrationCenter = 512;

    static readonly Vector3 MIN_EMOTE_POSITION = new(-144f, -72f, 0f), MAX_EMOTE_POSITION = new(144f, 72f, 0f);
    static readonly Vector3 MIN_MESSAGE_POSITION = new(-500f, -80f, 0f), MAX_MESSAGE_POSITION = new(300f, 80f, 0f);
    static readonly Vector3 EMOTE_SCALE_OFFSET = new(-35f, -50f, 0f), MESSAGE_SCALE_OFFSET = new(-35f, -250f, 0f);

    SQ_MyPageCtrl? m_ParentCtrl;
    EmoteRenderImageCtrl? m_EmoteRenderImageCtrl;
    Node? m_Message;
    CharacterViewInputCtrl? m_CharacterViewInputCtrl;
    /// <summary>
    /// The sum of drags and tilts without the shift for the scale, which is worked out anew at each
    /// placing.
    /// </summary>
    Vector3 m_OffsetPos;
    bool m_IsEnable;

    /// <summary>
    /// Methods test this first; the attribute tells the compiler that both fields are then not
    /// null.
    /// </summary>
    [MemberNotNullWhen(true, nameof(m_EmoteRenderImageCtrl), nameof(m_Message))]
    public bool IsEnable => m_IsEnable && m_ParentCtrl != null && m_EmoteRenderImageCtrl != null && m_Message != null
        && !m_ParentCtrl.IsFatigueAndLeftEvent && !m_EmoteRenderImageCtrl.IsTween;

    float Scale => m_EmoteRenderImageCtrl!.Node.LocalScale.X;

    /// <summary>How far a nearer navigator has to move so that the face stays in view.</summary>
    public Vector3 ScaleOffsetPos => ScaleOffset(SVO.on_view_chara, Scale);

    public void Init(SQ_MyPageCtrl parentCtrl, EmoteRenderImageCtrl emote, Node message, CharacterViewInputCtrl characterViewInputCtrl, bool enableMove)
    {
        m_ParentCtrl = parentCtrl;
        m_EmoteRenderImageCtrl = emote;
        m_Message = message;
        m_CharacterViewInputCtrl = characterViewInputCtrl;
        m_IsEnable = enableMove;
    }

    public void UpdateCharacterInputMove(Vector2 moveVec)
    {
        if (!IsEnable)
            return;
        UpdateCharacter(moveVec * CHARACTER_DRAG_SPEED);
        // Only the direction of the drag shapes the force. Normalizing a zero vector would give
        // NaN, so zero passes as it is. A move of (3, 4) becomes (0.6, 0.8), and the force (-0.6,
        // 1.2).
        var push = moveVec == Vector2.Zero ? moveVec : Vector2.Normalize(moveVec);
        m_EmoteRenderImageCtrl.m_EmoteCtrl.SetOuterForce(new(-push.X, 1.5f * push.Y));
        m_EmoteRenderImageCtrl.ResetGazingRectId();
    }

    public void UpdateCharacterGyro(Vector3 gyroRotationRate)
    {
        // A drag goes before tilt, which is dropped meanwhile. Turning about Y moves the navigator
        // sideways and turning about X moves it up or down, hence the swapped axes.
        if (IsEnable && !m_CharacterViewInputCtrl!.m_OnDrag)
            UpdateCharacter(new Vector2(-gyroRotationRate.Y, gyroRotationRate.X) * CHARACTER_GYRO_SPEED);
    }

    public void UpdateCharacterScale(float scale)
    {
        if (!IsEnable)
            return;
        m_EmoteRenderImageCtrl.Scaling(scale);
        // A zero move keeps the offset but places navigator and balloon again for the scale just
        // set.
        UpdateCharacter(Vector2.Zero);
    }

    /// <summary>Back to the start in so many fixed steps, or at once.</summary>
    public void UpdateCharacterReset(int resetFrame)
    {
        if (!IsEnable)
            return;
        m_EmoteRenderImageCtrl.TweenPositionAndScale(EmoteRenderImageCtrl.AT_MYPAGE_POSITION, OutGameConst.MypageEmoteScale,
            true, OutGameConst.MypageEmoteScale / OutGameConst.MypageEmoteBaseScale, resetFrame);
        // The parent's world position is the same goal as the local zero of the other branch.
        if (resetFrame > 0)
            Tweens.Move(m_Message, m_Message.Parent!.Position, Clock.FixedDelta * resetFrame, inWorld: true);
        else
            m_Message.LocalPosition = Vector3.Zero;
        // Cleared at once even if the tween still runs, so the next move starts from the middle.
        m_OffsetPos = Vector3.Zero;
    }

    public void OnApplicationPauseManual(bool pauseStatus)
    {
        if (pauseStatus)
            UpdateCharacterReset(0);
    }

    public static Vector3 ScaleOffset(CharaVO chara, float scale)
    {
        var offset = EmoteRenderImageCtrl.AT_MYPAGE_POSITION;
        // Wants at least two touch areas, the second with exactly four numbers; otherwise the
        // start position serves as the offset.
        if (chara.m_chara_touch_rect_mast_VOs is [_, { area_rect: [var x, var y, var width, var height] }, ..])
        {
            var stare = chara.m_chara_image_position_mast_VO?.stare_position is [var stareX, var stareY, ..] ? new Vector2(stareX, stareY) : default;
            // The way from the middle of the area to the middle of the picture, plus a fixed
            // offset. With y 200, height 200 and no stare, -50 - (300 - 512) gives 162; at a scale
            // 0.5 above the starting one this becomes a shift of 81.
            offset = new(
                EMOTE_SCALE_OFFSET.X - (x + width / 2 - IllustrationCenter) - stare.X / OutGameConst.MypageEmoteBaseScale,
                EMOTE_SCALE_OFFSET.Y - (y + height / 2 - IllustrationCenter) - stare.Y / OutGameConst.MypageEmoteBaseScale,
                EMOTE_SCALE_OFFSET.Z);
        }
        // At the starting scale the factor is zero, so nothing is shifted.
        return offset * (scale - OutGameConst.MypageEmoteScale);
    }

    void UpdateCharacter(Vector2 move)
    {
        // The clamped sum is what is stored: at 100, a drag of 10 adds 63 and stops at 144, and a
        // move back then acts at once. The shift for the scale comes on top and is not held by
        // these limits.
        m_OffsetPos = Vector3.Clamp(m_OffsetPos + new Vector3(move, 0f), MIN_EMOTE_POSITION, MAX_EMOTE_POSITION);
        m_EmoteRenderImageCtrl!.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_POSITION + m_OffsetPos + ScaleOffsetPos, Scale / OutGameConst.MypageEmoteBaseScale);
        UpdateMessage();
    }

    void UpdateMessage()
    {
        if (!IsEnable)
            return;
        var half = m_Message.Size.X / 2f;
        var place = (m_OffsetPos + MESSAGE_SCALE_OFFSET * (Scale - OutGameConst.MypageEmoteScale)) * BalloonWay;
        // Half the balloon's width comes off both limits: a width of 400 leaves -300 to 100.
        // Beyond a width of 800 the limits cross, and the left one wins because Max is applied
        // last.
        m_Message.LocalPosition = Vector3.Max(MIN_MESSAGE_POSITION + new Vector3(half, 0f, 0f),
            Vector3.Min(place, MAX_MESSAGE_POSITION - new Vector3(half, 0f, 0f)));
    }
}
