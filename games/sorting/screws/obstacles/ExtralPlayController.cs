/*
 * Builds the obstacle components from the level's data and passes game events on to them.
 * SpawnExtrals links entries to their screws, AppearExtral brings them to life, and CheckExtrals
 * then reports landed moves. An obstacle that is cleared calls back into CheckAllExtralSuccess,
 * which updates the removal panel through the game scene. The piles and the board must exist
 * before spawning, as both are consulted there.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Brings the level's obstacles and tells them of every move.</summary>
public sealed class ExtralPlayController : Component
{
    internal GamePlayController Play { get; set; } = null!;

    public List<ExtralPlayBase> extralInGame { get; private set; } = [];
    /// <summary>Registered with the removal panel, by kind.</summary>
    public Dictionary<ExtralPlayType, List<ExtralPlayBase>> extralsInited { get; private set; } = [];
    /// <summary>
    /// Set by AppearExtral and not by SpawnExtrals, so spawn first: appearing with an empty list
    /// sets it too, and spawning would then do nothing.
    /// </summary>
    public bool isSpawnedExtral { get; private set; }

    public void Init() => (extralInGame, extralsInited, isSpawnedExtral) = ([], [], false);

    /// <summary>Kinds without behaviour bring nothing; neither does one whose screw or pile doesn't exist.</summary>
    public void SpawnExtrals(List<ExtralPlayData> extralsData)
    {
        if (isSpawnedExtral) return;
        var piles = Play.playerContain.currentPileInGame;
        for (int k = 0; k < extralsData.Count; k++)
        {
            var data = extralsData[k];
            var place = data.positionData;
            // The cast turns a negative index into a huge one, so -1 fails the same test as an
            // index past the end and gives no pile.
            var pile = place.posType != ExtralPlayPosition.InGamePlay && (uint)place.indexPile < piles.Count ? piles[place.indexPile] : null;
            // An index outside the pile gives null, and the entry is skipped below.
            if (place.posType == ExtralPlayPosition.InBird) data.scewParent = pile?.scewOnArray.ElementAtOrDefault(place.indexScew);
            else if (place.posType == ExtralPlayPosition.InStand) data.pileParent = pile;
            // both kinds that do something sit on a screw
            if (Play.playerContain.Board.Obstacle(k).Kind == StackObstacleKind.None || data.scewParent is not { } carrier)
            {
                Log.Warn($"Obstacle {k} of kind {data.type} has no part in this level");
                continue;
            }
            // The id is the index in the document, which the board shares. Skipped entries leave
            // gaps: if entry 0 is skipped, entry 1 has id 1 but sits at place 0 of extralInGame,
            // so don't use one for the other.
            int id = k;
            carrier.Hook.Add($"{data.type}", o =>
            {
                o.Order = 100;
                o.Position = new(place.localPosition.x, place.localPosition.y);
                // Whatever isn't a bomb can be taken for a lock here, because the check above lets
                // through just the kinds the board knows.
                extralInGame.Add(data.type == ExtralPlayType.Boom ? o.Add<BoomExtral>() : o.Add<LockExtral>());
            });
            // Picks up the component added a moment ago; it must be the last in the list.
            extralInGame[^1].Init(data, id, Play);
        }
        Play.gameScene.CheckExtralInLevel();
    }

    /// <summary>
    /// Goes over a copy, so a handler may change the list meanwhile.
    /// </summary>
    public void CheckExtrals(StackMove move, PileBase stand) { foreach (var e in extralInGame.ToArray()) e.CheckExtralHandle(move, stand); }

    /// <summary>The first one of its kind that is still active.</summary>
    public ExtralPlayBase? GetExtraPlayBase(ExtralPlayType type) =>
        extralInGame.FirstOrDefault(e => e.data.type == type && Play.playerContain.Board.IsActive(e.id));

    public void DestroyExtral(ExtralPlayType type) { foreach (var e in extralInGame.Where(e => e.data.type == type).ToArray()) e.DestroyExtrals(); }

    /// <summary>
    /// Also true when the level has no obstacle of this kind.
    /// </summary>
    public bool CheckAllExtralSameTypeSuccess(ExtralPlayType type) => extralInGame.All(e => e.data.type != type || e.state == StateExtral.Success);

    /// <summary>Kinds that are done leave the removal panel; when all are, its buttons rest.</summary>
    public void CheckAllExtralSuccess()
    {
        // Runs per obstacle, not per kind: three cleared bombs report their kind three times, and
        // again at later clearings, so the scene must bear repeats.
        foreach (var e in extralInGame)
            if (e.state == StateExtral.Success && CheckAllExtralSameTypeSuccess(e.data.type)) Play.gameScene.HandleCompleteExtral(e.data.type);
        // A bomb that went off is in state Fail, so it keeps the level's obstacles from counting
        // as done.
        if (extralInGame.Any(e => e.state != StateExtral.Success)) return;
        Play.gameScene.isExtralSuccess = true;
        Play.gameScene.ActiveExtral(false);
    }

    public void AppearExtral()
    {
        if (isSpawnedExtral) return;
        foreach (var e in extralInGame) e.ApearExtral();
        isSpawnedExtral = true;
    }

    public void ReturnExtrals() { foreach (var e in extralInGame) e.ReturnExtral(); }
    public void ReAppearExtrals(int idBird, int idStand) { foreach (var e in extralInGame) e.ReAppearExtral(idBird, idStand); }
    public void ResetExtra() { foreach (var e in extralInGame) e.ResetExtral(); }

    /// <summary>Forgets the obstacles, and so do the rules; their objects stay.</summary>
    public void DestroyAllExtral()
    {
        // Must come before the list is replaced, or the board would go on applying obstacles no
        // longer listed here.
        ResetExtra();
        (extralInGame, isSpawnedExtral) = ([], false);
    }

    public bool IsExtralsReady => extralInGame.All(e => e.isReady);

    /// <summary>Offers a kind on the removal panel, once.</summary>
    public void InitDestroyExtralButton(ExtralPlayType type, ExtralPlayBase extral)
    {
        Log.Error($"InitDestroyExtralButton({type})");
        if (extralsInited.TryGetValue(type, out var known))
        {
            Log.Error($"ContainsKey({type})");
            // A further obstacle of a known kind needs no button of its own.
            known.Add(extral);
            return;
        }
        Log.Error("extral");
        extralsInited[type] = [extral];
        // The button keeps the kind, not the obstacle, and DestroyExtral searches extralInGame at
        // the press; one press therefore clears all of that kind.
        Play.gameScene.InitExtral(type, extral.iconItem, () => DestroyExtral(type));
    }
}
