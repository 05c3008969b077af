/*
 * Checks that the numbers on a die lie as on one and the same solid whichever is on top, and that
 * drawing shows the side turned to the player. The first test works on the numbers from Dice.Sides
 * alone, the second looks at pixels.
 */
using SkiaSharp;
using Tessarine.Common;

namespace Tessarine.Tests.Common;

public class SolidTests
{
    [Fact]
    public void WhateverLiesOnTopItIsTheSameDie()
    {
        // opposite numbers are opposite directions of three axes
        static (int Axis, int Sign) Way(int number) => number <= 3 ? (number, 1) : (7 - number, -1);
        for (int top = 1; top <= 6; top++)
        {
            int[] s = Dice.Sides(top);
            Assert.Equal(top, s[(int)Side.Top]);
            // The sides are stored in opposite pairs, and opposite numbers add up to 7.
            Assert.Equal((7, 7, 7), (s[0] + s[1], s[2] + s[3], s[4] + s[5]));
            // never its mirror image: the three axes keep their hand
            var (a, b, c) = (Way(s[(int)Side.Top]), Way(s[(int)Side.Front]), Way(s[(int)Side.Right]));
            // Tells whether the first two axes follow in the round 1, 2, 3. Top 1, front 2, right
            // 3 gives 1 with three positive signs. Top 1, front 3, right 5 gives -1, and 5 is the
            // negative end of axis 2, so the product is 1 again. Exchanging two sides would make
            // it -1.
            int turns = (b.Axis - a.Axis + 3) % 3 == 1 ? 1 : -1;
            Assert.Equal(1, turns * a.Sign * b.Sign * c.Sign);
        }
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(180, 0, false)]
    [InlineData(0, -90, false)]
    public void OnlyTheSideThatFacesThePlayerIsSeen(float pitch, float roll, bool one)
    {
        using var picture = new SKBitmap(200, 200);
        using var canvas = new SKCanvas(picture);
        // seen straight from above, tipped about its middle
        var spot = Spot.Table(100, 100, 90).Turn(0, pitch, roll).Move(0, -50, 0);
        Dice.Draw(canvas, spot, 100, 1, Pal.Sky, Pal.Cherry);
        var middle = picture.GetPixel(100, 100);
        Assert.Equal(one, middle.Red > middle.Blue);
        // The die is 100 wide, so it ends 50 from the middle; a pixel 60 away is clear unless
        // another side shows.
        Assert.Equal(0, picture.GetPixel(100, 160).Alpha);
    }
}
