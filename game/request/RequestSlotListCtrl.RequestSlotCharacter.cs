/*
 * Borrows one small figure at a time for a place in the list, and gives it back when it is
 * replaced or no longer wanted. LoadSpine notes the id and Stand checks it when the figure
 * arrives, so a late one for somebody else goes straight back. Clear should come before another
 * LoadSpine, because Stand also refuses a figure while one is held.
 */
namespace Tomoshibi;

public sealed partial class RequestSlotListCtrl
{
    const float MINI_CHARA_SIZE = 62f;

    /// <summary>The small figure of whoever is away, which the pool lends.</summary>
    public sealed class RequestSlotCharacter(Node place, Action arrived, Action<SkeletonTrack> animationEnded)
    {
        Node? m_SpineObject;

        public Skeleton? SpineAnim { get; private set; }
        /// <summary>Empty for nobody.</summary>
        public string CharaId { get; private set; } = "";
        /// <summary>
        /// True for nobody as well, so an empty place doesn't hold up the list.
        /// </summary>
        public bool IsCompletedLoad { get; private set; } = true;

        public void LoadSpine(string charaId)
        {
            (CharaId, IsCompletedLoad) = (charaId, false);
            ResourceUtil.LoadMiniChara(charaId, loaded => Stand(loaded, charaId));
        }

        public void Clear()
        {
            // Unhooked before the return, or the next borrower's animations would still call this
            // place.
            if (SpineAnim != null)
                SpineAnim.Completed -= animationEnded;
            MiniCharaManagerCtrl.GiveBack(m_SpineObject);
            (m_SpineObject, SpineAnim, CharaId, IsCompletedLoad) = (null, null, "", true);
        }

        void Stand(Node? loaded, string charaId)
        {
            if (CharaId != charaId || m_SpineObject != null)
            {
                MiniCharaManagerCtrl.GiveBack(loaded);
                return;
            }
            // Set even when no figure could be had, so that nobody waits for it.
            IsCompletedLoad = true;
            m_SpineObject = loaded;
            if (loaded == null)
                return;
            OutGameUtility.PlaceMiniChara(loaded, place, charaId, MINI_CHARA_SIZE);
            RequestStartEndRenditionCtrl.BringForward(loaded, OutGameConst.RequestStartEndRendition_CharaSortOrder);
            loaded.Active = true;
            SpineAnim = loaded.Get<Skeleton>();
            if (SpineAnim != null)
                SpineAnim.Completed += animationEnded;
            arrived();
        }
    }
}
