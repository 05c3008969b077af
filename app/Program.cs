using Tessarine.App;

return SessionProgram.Run(Games.Program());
