/*
 * Checks how pictures are found by name, drawn and decoded, by looking at pixels of a frame. For
 * each test the constructor starts the loop on a new backend and puts one image of 100 by 100 in
 * the middle of a canvas. The tests set its sprite and tick once, since the pixels change only
 * when a frame is drawn.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;
using static Zanpari.Engine.Tests.Frames;

namespace Zanpari.Engine.Tests;

public sealed class PictureTests
{
    private readonly PictureBackend _picture = new(720, 1280);
    private readonly Image _image;

    public PictureTests()
    {
        Loop.Start(_picture);
        _image = new Node("picture", Canvas.Create("Page", 10).Node) { SizeDelta = new Vector2(100, 100) }.Add<Image>();
    }

    [Theory]
    [InlineData("coin")]
    [InlineData("card.blue")]
    [InlineData("money.1")]
    [InlineData("rank.1")]
    public void Drawings_and_pieces_of_the_theme_are_found_by_every_name(string name)
    {
        _image.Sprite = Pictures.Get(name);
        Loop.Tick(1 / 60.0);

        // The corner lies outside the image and shows the bare background, so a different middle
        // proves that something was drawn.
        Assert.NotEqual(_picture[0, 0], _picture[360, 640]);
        Assert.Same(_image.Sprite, Pictures.Get(name));
    }

    [Theory]
    [InlineData("sun", true)]
    [InlineData("egg-ocean", true)]
    [InlineData("scenery.sun", false)]
    [InlineData("orb", false)]  // drawn with a line of its own
    public void Drawings_have_a_dark_outline_but_scenery_stays_soft(string name, bool outlined)
    {
        _image.Sprite = Pictures.Get(name);
        Loop.Tick(1 / 60.0);

        // The image covers the columns 310 to 409, so this row through its middle crosses an
        // outline wherever there is one.
        var across = Enumerable.Range(310, 100).Select(x => _picture[x, 640]);
        Assert.Equal(outlined, across.Contains(0xff2b2140));
    }

    [Fact]
    public void A_missing_picture_is_reported_once_and_shows_nothing()
    {
        var reports = new List<Exception>();
        var before = Loop.Failed;
        Loop.Failed = reports.Add;

        Assert.Null(Pictures.Get("no-such-thing"));
        Assert.Null(Pictures.Get("no-such-thing"));
        Assert.Single(reports);
        // The handler is static and outlives this test, so it has to be put back.
        Loop.Failed = before;
    }

    [Fact]
    public void Downloaded_pictures_are_decoded_and_damaged_ones_refused()
    {
        using var bitmap = new SKBitmap(300, 200);
        bitmap.Erase(SKColors.Lime);
        var file = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();

        _image.Sprite = Finish(Pictures.Decode(file));
        Loop.Tick(1 / 60.0);
        Assert.Equal(new Vector2(300, 200), _image.Sprite!.Size);
        Assert.Equal((uint)SKColors.Lime, _picture[360, 640]);

        // Sixty bytes hold the signature and the size header of a PNG, 8 + 25, but not its pixels;
        // the two after it are no picture from the first byte.
        Assert.Null(Finish(Pictures.Decode(file[..60])));
        Assert.Null(Finish(Pictures.Decode("<html>"u8.ToArray())));
        Assert.Null(Finish(Pictures.Decode([])));
    }
}
