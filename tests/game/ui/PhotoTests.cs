/*
 * Takes a photo in the photo menu with a faked screen read, and checks the area asked for, the
 * message shown and the file written. One case makes the photo folder impossible to use, so the
 * player has to be told of the failure.
 */
namespace Brinefang.Tests;

public sealed class PhotoTests : FlowTest
{
    [Theory]
    [InlineData(true, "CN_POP_SAVE_IMAGE")]
    [InlineData(false, "PHOTO_FAILED")]
    public void A_photo_is_kept_or_the_player_learns_that_it_is_not(bool canWrite, string title)
    {
        Boot();
        var folder = Path.Combine(Device.DataDirectory, "photos");
        if (!canWrite)
        {
            // A plain file with the folder's name keeps the folder from being created.
            File.WriteAllText(folder, "in the way");
            ExpectError("Write Photo Error");
        }
        var area = default((int X, int Y, int Width, int Height));
        Device.ReadPicture = (x, y, width, height) =>
        {
            area = (x, y, width, height);
            return new Texture { Width = 2, Height = 1, Pixels = [255, 0, 0, 255, 0, 255, 0, 255] };
        };
        MenuManager.Instance.OpenPhotoMenu(MenuManager.EMenuType.Main);
        var menu = (UIMenu_Photo)MenuManager.Instance.GetCurrentMenu!;
        (menu.m_photoFrame.Size, menu.m_photoFrame.AnchoredPosition) = (new(600, 390), new(0, 0));
        Step(10);
        menu.OnButton_Photo();
        Step(20);
        // The frame of 600 x 390 covers 400 x 260 pixels, two thirds. Centred, it starts at (1280
        // - 400) / 2 = 440 and (720 - 260) / 2 = 230.
        Assert.Equal((440, 230, 400, 260), area);   // of 1280 x 720 pixels
        Assert.Equal(Localization.Get(title), PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.Object.Find("Title")!.Get<RichLabel>()!.Text);
        if (!canWrite) return;
        var kept = Texture.Decode(File.ReadAllBytes(Assert.Single(Directory.GetFiles(folder))));
        // Byte 5 is the green of the second pixel, so size and colour have both survived the
        // saving.
        Assert.Equal((2, 255), (kept.Width, kept.Pixels[5]));
    }
}
