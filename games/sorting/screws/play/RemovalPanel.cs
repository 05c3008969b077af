/*
 * Accepts the scene's obstacle calls without acting on them, so done isn't invoked.
 */
namespace Tessarine.Games.Sorting.Screws;

partial class GameScene
{
    public bool isExtralSuccess;
    public void ActiveExtral(bool on) { }
    public void HandleCompleteExtral(ExtralPlayType type) { }
    public void InitExtral(ExtralPlayType type, Picture icon, Action done) { }
}
