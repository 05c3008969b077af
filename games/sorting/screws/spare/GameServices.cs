/*
 * Keeps the player's avatar and flag, and the subjects for news, on one shared instance that the
 * static properties reach through Instance.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>What the shell knows of the player's picture and of the services around the game.</summary>
public sealed class GameServices : SingletonClass<GameServices>
{
    Picture? _defaultAvatar, _myflag;
    readonly ReactiveProperty<Picture?> avatar = new(null);
    readonly Subject<bool> internet = new();
    readonly AsyncSubject<bool> fetch = new();

    /// <summary>
    /// Drawn at the first request and then kept, so later requests get the same picture.
    /// </summary>
    public static Picture defaultAvatar => Instance._defaultAvatar ??= FaceArt.Avatar(0);
    public static Picture defaultFlag => FaceArt.Flag;
    /// <summary>
    /// Until a flag is set the default is handed out but not stored.
    /// </summary>
    public static Picture MyFlag { get => Instance._myflag ?? defaultFlag; set => Instance._myflag = value; }
    public static ReactiveProperty<Picture?> MyAvatar => Instance.avatar;
    public static Subject<bool> InternetSubject => Instance.internet;
    public static AsyncSubject<bool> FetchFirebaseSubject => Instance.fetch;
    public Subject<int> OnDataChange { get; } = new();
}
