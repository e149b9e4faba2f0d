using Content.Templates.Ui;
using Engine;
using Xunit;

namespace Tests.Widgets;

public class IconTests
{
    [Fact]
    public void Every_icon_that_the_data_names_has_a_picture() =>
        Assert.Equal("", string.Join('\n', IconNames.All.SelectMany(g => g.Paths).Where(path => PictureBook.Main.Find(path) == null)));

    [Theory]
    [InlineData("InventoryIcon/ICON_weapon_rifle_m16_4", "gun")]      // letter case and rarity don't matter
    [InlineData("ShellIcons/Icon_Nobody", null)]
    [InlineData("Sign/nothing", null)]
    public void Only_what_can_be_painted_is_found(string path, string? kind) => Assert.Equal(kind, PictureBook.Main.Find(path)?.Kind);
}
