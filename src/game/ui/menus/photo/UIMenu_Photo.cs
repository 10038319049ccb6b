/*
 * Photographs the part of the screen inside a frame, shows it as a preview and writes it to a
 * file. OnButton_Photo switches the overlays and starts Shot, which waits until the frame is
 * drawn, reads the pixels and hands the texture to Save. OnButton_Remove drops the preview and
 * brings the photo button back, but leaves the saved file alone.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Takes a picture of the shark, turned as one likes, and keeps it as a file.</summary>
public class UIMenu_Photo : UIMenu
{
    /// <summary>What lies in it gets into the picture.</summary>
    public UiRect m_photoFrame = null!;

    /// <summary>Lines that help to aim, and a name that stands on the picture.</summary>
    public SceneObject m_range = null!, m_logo = null!;
    public SceneObject m_photoButton = null!, m_removeButton = null!, m_shareButton = null!;

    /// <summary>The picture as it was taken.</summary>
    public Image m_raw = null!;

    /// <summary>Where it leads back to.</summary>
    [NotAuthored] public MenuManager.EMenuType m_lastMenuType;

    protected override void OnCreate() => CurrencyManager.Instance.HideUICurrency();

    public void OnButton_Photo()
    {
        if (!IsMenuTouchBlocked()) TakePicture();
    }

    void TakePicture()
    {
        m_range.SetActive(false);
        m_logo.SetActive(true);
        // Hidden before the shot, so that the button neither gets into the picture nor starts a
        // second one.
        m_photoButton.SetActive(false);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_CameraClick, Vector3.Zero);
        Run(Shot());
    }

    IEnumerator Shot()
    {
        // The overlays were switched just now; the screen shows that only once this frame is
        // drawn.
        yield return Wait.EndOfFrame;
        var canvas = Object.GetInParents<UiCanvas>()!;
        // Two opposite corners in pixels give position and size: from (100, 50) to (500, 350) is
        // 400 by 300.
        var (from, to) = (PixelOf(m_photoFrame.Corner), PixelOf(m_photoFrame.Corner + m_photoFrame.Size));
        if (Device.ReadPicture((int)from.X, (int)from.Y, (int)(to.X - from.X), (int)(to.Y - from.Y)) is { } photo)
        {
            m_raw.Sprite = new Sprite { Texture = photo };
            Save(photo);
        }
        // If reading failed and no sprite is set, preview and share button stay hidden. The remove
        // button appears all the same, as it is the way back to the photo button.
        m_raw.Object.SetActive(m_raw.Sprite is not null);
        m_shareButton.SetActive(m_raw.Sprite is not null);
        m_removeButton.SetActive(true);
        ButtonSelectedForJoystick = m_removeButton;

        // The corner is local to the frame, so it goes through world space to the screen, which
        // takes in the scale of frame and canvas.
        Vector2 PixelOf(Vector2 corner) => canvas.ToScreen(m_photoFrame.Transform.PointToWorld(new(corner, 0)));
    }

    /// <summary>The player learns where it is, or that it isn't.</summary>
    static void Save(Texture photo)
    {
        var file = IAPCNManager.Instance.GetPicFileName();
        try
        {
            // The message with the file name comes only after the write has succeeded. Failures of
            // disk or access rights end in the other message; different exceptions pass through.
            SafeFile.Write(file, photo.ToPng());
            IAPCNManager.Instance.UUMEvent("Photo");
            PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("CN_POP_SAVE_IMAGE"), file).SetButtonAccept("FE_POPUP_CONFIRM", null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VelkLogger.LogError($"Write Photo Error: {e.GetType().Name}");
            PopupManager.Instance.Messages.showMessage("PHOTO_FAILED", "PHOTO_FAILED_DESC", "FE_POPUP_CONFIRM", null, alwaysShowCloseButton: false);
        }
    }

    public void OnButton_Remove()
    {
        if (IsMenuTouchBlocked()) return;
        m_raw.Sprite = null;
        m_raw.Object.SetActive(false);
        m_shareButton.SetActive(false);
        m_removeButton.SetActive(false);
        m_photoButton.SetActive(true);
        ButtonSelectedForJoystick = m_photoButton;
    }

    public void OnButton_Back()
    {
        if (!IsMenuTouchBlocked()) GoesBack();
    }

    protected override bool GoesBack()
    {
        if (m_lastMenuType == MenuManager.EMenuType.Main) MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        return true;
    }
}
